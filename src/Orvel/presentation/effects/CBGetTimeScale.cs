namespace Orvel;

/// <summary>Returns how fast the time of an effect's owner runs; 1 is normal.</summary>
public delegate float CBGetTimeScale();
