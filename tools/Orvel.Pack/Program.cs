/*
 * Hands the command line to PackCommand and returns its exit code.
 */
using Orvel.Packing;

return PackCommand.Run(args);
