namespace Orvel;

/// <summary>The attributes that damage, movement, AI and displays read.</summary>
public sealed class PlayerBattleAttr
{
    public float hpmax = 100;
    public int mpmax;
    public float spmax;
    /// <summary>Hits of fixed damage take both.</summary>
    public float atk = 100, atkdev;
    public float def;
    /// <summary>Critical hits: their rate and by how much they multiply, and what the victim takes from each.</summary>
    public float crir, criv, crirres, crivres;
    public float dodge;
    /// <summary>Penetrating hits.</summary>
    public float desr, desv, desres;
    public float damaddr, damresist;
    /// <summary>From unit states: on damage taken and on damage dealt.</summary>
    public float damselfaddr_us, damaddr_us;
    public float fMoveSpeedOri = 5, fMoveSpeedFastOri = 6, MoveSpeedAdd, MoveSpeedRatio = 1;
    public float fFuryAddPerSec = ClientSettings.fFuryAddPerSec, fFuryByHitMul = 1;

    public PlayerBattleAttr Clone() => (PlayerBattleAttr)MemberwiseClone();
}
