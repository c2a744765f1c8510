namespace Orvel;

/// <summary>Does nothing. It exists because scripts may name it.</summary>
public sealed class UIGameDragDropMgr;
