namespace Orvel;

public partial class BattlePubEffectContainer : Component
{
    public void DoUpdate(float dt) { }

    public void RemovePubEffectByName(string name) { }

    public void RefPubEffect(EfObj ef) { }

    /// <summary>Takes an effect of that name out of those that have ended.</summary>
    public EfObj? RetriveFromInActivePool(string name) => null;
}
