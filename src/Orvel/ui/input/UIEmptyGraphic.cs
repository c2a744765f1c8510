namespace Orvel;

/// <summary>Takes touches and draws nothing.</summary>
public sealed class UIEmptyGraphic : Graphic;
