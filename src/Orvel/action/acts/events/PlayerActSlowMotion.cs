namespace Orvel;

/// <summary>Slow motion of the whole battle.</summary>
public sealed class PlayerActSlowMotion
{
    public float fFrame;
    public BattleSlowMotionConfig conf = new();
}
