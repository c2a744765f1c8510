namespace Orvel;

/// <summary>How far an act reaches, as AIs estimate it.</summary>
public sealed class PlayerStateRange
{
    /// <summary>The act group.</summary>
    public int cls;

    /// <summary>The number of the act.</summary>
    public int nState;

    public PlayerActConf? conf;

    /// <summary>To a target nearer than this, in metres, the act counts as twice as dangerous.</summary>
    public float fInnerX;

    /// <summary>How far the act reaches ahead, in metres.</summary>
    public float fRx = 2;

    /// <summary>The reach to each side, in metres.</summary>
    public float fRz = 2;

    /// <summary>How dangerous the act is.</summary>
    public float fWeight = 1;

    /// <summary>Whether the reach is that of a projectile.</summary>
    public bool bShoot;

    /// <summary>Whether the act has armour.</summary>
    public bool bBati;

    /// <summary>The frame from which moving ends the act.</summary>
    public float fSwitchMoveFrame = 9999;

    public PlayerStateRange(int cls, int nState)
    {
        this.cls = cls;
        this.nState = nState;
        conf = PlayerActConfMgr.Instance.GetActConf(cls, nState);
        if (conf == null)
            return;

        fRx = 0;
        fRz = 0;
        foreach (var attack in conf.arAttackBox)
        {
            fInnerX = MathF.Min(fInnerX, attack.mBox.v3Inf.Z);
            fRx = MathF.Max(fRx, attack.mBox.v3Sup.Z) * 1.25f; // grows again with every box; the AI is tuned to that
            fRz = MathF.Max(fRz, attack.mBox.v3Sup.X);
        }
        fInnerX = MathF.Abs(fInnerX);
        if (conf.arAttackBox.Length > 0)
            fWeight = MathF.Sqrt(conf.arAttackBox.Length);
        if ((fRx <= 0 || fRz <= 0) && conf.arShootConf.Length > 0)
            _RangeForShoot(conf);
        bBati = conf.arBati.Length > 0;
        foreach (var next in conf.arPlayerStateSwitch)
            if (next.eMoveInput != 0)
                fSwitchMoveFrame = next.fStartFrame;
    }

    void _RangeForShoot(PlayerActConf act)
    {
        bShoot = true;
        fInnerX = 0;
        fRx = 0;
        fRz = 0;
        fWeight = 1;
        foreach (var shoot in act.arShootConf)
        {
            if (ShootConfMgr.Instance().GetPro(shoot.nShootID) is not { } projectile)
                continue;

            foreach (var state in projectile.arShootState)
            foreach (var attack in state.arAttBox)
            {
                fRx = MathF.Max(fRx, attack.mBox.v3Sup.Z);
                fRz = MathF.Max(fRz, attack.mBox.v3Sup.X);
            }
        }
    }

    public override string ToString() => $"{cls},{nState}  x={fRx},{fInnerX} z={fRz}";
}
