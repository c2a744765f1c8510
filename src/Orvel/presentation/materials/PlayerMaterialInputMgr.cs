namespace Orvel;

/// <summary>The inputs for the look of a character. Hits reach it here.</summary>
public sealed class PlayerMaterialInputMgr(PlayerMaterialControl owner) : ModelMaterialInputs
{
    const int NormalHit = 1;
    const int HitOnArmour = 2;

    public readonly PlayerMaterialControl mOwner = owner;
    public PlayerMaterialInput_Behit? mBeHit;
    public PlayerMaterialInput_BatiBehit? mBatiBeHit;
    public PlayerMaterialInput_Bati? mBati;

    public void RegisterDefaultBattleInput()
    {
        RegInput(mBeHit = new());
        RegInput(mBatiBeHit = new());
        RegInput(mBati = new(mOwner.mPlayer));
    }

    /// <summary>Figures on a screen are not hit.</summary>
    public void RegisterDefaultGUIInput() { }

    public override void DoUpdate(float ftime)
    {
        mBeHit?.DoUpdate(ftime);
        mBatiBeHit?.DoUpdate(ftime);
        mBati?.DoUpdate(ftime);
    }

    public void NotifyBeHit(PlayerHitResult hitres)
    {
        if (hitres.eBeHitType == NormalHit)
            mBeHit?.NotifyBeHit();
        else if (hitres.eBeHitType == HitOnArmour)
            mBatiBeHit?.NotifyBeHit();
    }
}
