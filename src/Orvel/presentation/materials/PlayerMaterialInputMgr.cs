namespace Orvel;

/// <summary>Holds a character's material inputs, and is notified of the hits that make it flash.</summary>
public sealed class PlayerMaterialInputMgr(PlayerMaterialControl owner) : ModelMaterialInputs
{
    public readonly PlayerMaterialControl mOwner = owner;
    public PlayerMaterialInput_Behit? mBeHit;
    public PlayerMaterialInput_BatiBehit? mBatiBeHit;
    public PlayerMaterialInput_Bati? mBati;

    public void RegisterDefaultBattleInput()
    {
        mBeHit = new();
        mBatiBeHit = new();
        mBati = new(mOwner.mPlayer);
        RegInput(mBeHit);
        RegInput(mBatiBeHit);
        RegInput(mBati);
    }

    /// <summary>Registers nothing: figures on a screen are not hit.</summary>
    public void RegisterDefaultGUIInput() { }

    public override void DoUpdate(float ftime)
    {
        mBeHit?.DoUpdate(ftime);
        mBatiBeHit?.DoUpdate(ftime);
        mBati?.DoUpdate(ftime);
    }

    public void NotifyBeHit(PlayerHitResult hitres)
    {
        if (hitres.BeHitType == eBattlePlayerBeHitType.normalhit)
            mBeHit?.NotifyBeHit();
        else if (hitres.BeHitType == eBattlePlayerBeHitType.bati)
            mBatiBeHit?.NotifyBeHit();
    }
}
