namespace Orvel;

/// <summary>How fast an owner's time runs.</summary>
public delegate float CBGetTimeScale();
