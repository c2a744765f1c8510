namespace Orvel;

/// <summary>A push against the bounds of the scene; nothing uses it yet.</summary>
public sealed class PlayerBoundsPushConf
{
    public float fFrame;
    public float fPushX;
    public float fPushZ;
}
