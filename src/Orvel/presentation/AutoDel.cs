namespace Orvel;

/// <summary>Destroys its object after some seconds.</summary>
public sealed class AutoDel : Component
{
    /// <summary>Seconds that are left.</summary>
    public float m_fDelDelay = 1;

    protected override void OnStep()
    {
        m_fDelDelay -= Clock.Delta;
        if (m_fDelDelay < 0)
            Engine.Destroy(Node);
    }
}
