namespace Orvel;

/// <summary>Does nothing; its value still stands in the texts of the state.</summary>
public sealed class UstateLogic_Null : UstateLogic;
