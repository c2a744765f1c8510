namespace Orvel;

/// <summary>Carries nothing; scripts may name it.</summary>
public sealed class UIGameDragDropMgr;
