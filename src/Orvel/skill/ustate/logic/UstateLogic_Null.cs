namespace Orvel;

/// <summary>Does nothing, but texts of the ustate can show its value.</summary>
public sealed class UstateLogic_Null : UstateLogic;
