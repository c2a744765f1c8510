namespace Orvel;

/// <summary>Destroys its object after some seconds.</summary>
public sealed class DelayDestorySelf : Component
{
    /// <summary>Seconds that are left.</summary>
    public float m_DelayTime = 5;

    protected override void OnStep()
    {
        m_DelayTime -= Clock.Delta;
        if (m_DelayTime <= 0)
            Engine.Destroy(Node);
    }
}
