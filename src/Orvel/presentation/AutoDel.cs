namespace Orvel;

/// <summary>Destroys its object when more than some seconds have passed.</summary>
public sealed class AutoDel : Component
{
    public float m_fDelDelay = 1;

    protected override void OnStep()
    {
        if ((m_fDelDelay -= Clock.Delta) < 0)
            Engine.Destroy(Node);
    }
}
