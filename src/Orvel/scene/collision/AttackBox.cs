namespace Orvel;

/// <summary>An attack box, with the record that describes the attack.</summary>
public abstract class AttackBox<TConf> : GameColliderBox
    where TConf : class
{
    public TConf? mConf;
}
