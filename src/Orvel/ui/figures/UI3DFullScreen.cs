namespace Orvel;

/// <summary>Grows on screens wider than its own shape, so that it goes on covering them.</summary>
public sealed class UI3DFullScreen : Component
{
    /// <summary>Width by height.</summary>
    public float rawRate = 1.78f;

    protected override void OnFirstStep() => Gener();

    public void Gener()
    {
        var scale = Node.LocalScale;
        float screen = (float)Draw.Width / Draw.Height;
        scale.X = Math.Max(rawRate, screen) * scale.Y;
        if (rawRate > 0 && rawRate < screen)
            scale.Y = scale.X / rawRate;
        Node.LocalScale = scale;
    }
}
