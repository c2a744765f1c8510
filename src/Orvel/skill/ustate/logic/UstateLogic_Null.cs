namespace Orvel;

/// <summary>Does nothing; its value still stands in the texts of the ustate.</summary>
public sealed class UstateLogic_Null : UstateLogic;
