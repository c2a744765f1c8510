namespace Orvel;

/// <summary>Destroys its object after some seconds.</summary>
public sealed class DelayDestorySelf : Component
{
    public float m_DelayTime = 5;

    protected override void OnStep()
    {
        if ((m_DelayTime -= Clock.Delta) <= 0)
            Engine.Destroy(Node);
    }
}
