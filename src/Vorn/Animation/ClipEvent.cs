namespace Vorn;

/// <summary>A call that a clip makes on the node it plays on.</summary>
public readonly record struct ClipEvent(float Time, string Method, string Text);
