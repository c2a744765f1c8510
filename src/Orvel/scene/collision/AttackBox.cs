namespace Orvel;

/// <summary>A box that hits what it touches, as its record says.</summary>
public abstract class AttackBox<TConf> : GameColliderBox
    where TConf : class
{
    public TConf? mConf;
}
