namespace Orvel;

/// <summary>A box that hits, for as long as its record says.</summary>
public abstract class AttackBox<TConf> : GameColliderBox
    where TConf : class
{
    public TConf? mConf;
}
