namespace Orvel;

/// <summary>
/// Gives its node the proportions that <see cref="rawRate"/> says. If the screen is wider than that, the node is
/// enlarged, so that it still covers the screen.
/// </summary>
public sealed class UI3DFullScreen : Component
{
    /// <summary>The node's width divided by its height.</summary>
    public float rawRate = 1.78f;

    /// <summary>The node's scale without the fit; null before the first fit.</summary>
    Vector3? own;
    Vector3 fitted;

    protected override void OnEnabled()
    {
        Draw.Resized += Gener;
        if (own != null)
            Gener(); // the window may have changed while this was inactive
    }

    protected override void OnDisabled() => Draw.Resized -= Gener;

    protected override void OnFirstStep() => Gener();

    public void Gener()
    {
        if (own == null || Node.LocalScale != fitted)
            own = Node.LocalScale;
        var scale = own.Value;
        float screen = (float)Draw.Width / Draw.Height;
        scale.X = Math.Max(rawRate, screen) * scale.Y;
        if (rawRate > 0 && rawRate < screen)
            scale.Y = scale.X / rawRate;
        Node.LocalScale = fitted = scale;
    }
}
