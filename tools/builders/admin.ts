import { programBuilder } from './program.ts';

export default programBuilder();
