namespace Orvel;

/// <summary>Scripts know this enumeration, which has no members.</summary>
public enum UIItemViewType;
