namespace Orvel;

/// <summary>Of no effect: sections are always open.</summary>
public sealed class BLLInstruction_OpenSection : BLLInstruction_Implement;
