namespace Vorn;

/// <summary>What a clip does past its end: it stays there, starts over, or its state switches itself off.</summary>
public enum ClipEnd
{
    Hold,
    Loop,
    Once,
}
