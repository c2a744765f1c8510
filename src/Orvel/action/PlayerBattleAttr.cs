namespace Orvel;

/// <summary>The attributes that damage, movement, AI and displays read.</summary>
public sealed class PlayerBattleAttr
{
    public float hpmax = 100;
    public int mpmax;
    public float spmax;

    /// <summary>Hits of fixed damage take both.</summary>
    public float atk = 100;
    public float atkdev;
    public float def;

    /// <summary>Critical hits: their rate and by how much they multiply, and what the victim takes from each.</summary>
    public float crir;
    public float criv;
    public float crirres;
    public float crivres;
    public float dodge;

    /// <summary>Penetrating hits.</summary>
    public float desr;
    public float desv;
    public float desres;
    public float damaddr;
    public float damresist;

    /// <summary>From unit states: on damage taken and on damage dealt.</summary>
    public float damselfaddr_us;
    public float damaddr_us;
    public float fMoveSpeedOri = 5;
    public float fMoveSpeedFastOri = 6;
    public float MoveSpeedAdd;
    public float MoveSpeedRatio = 1;
    public float fFuryAddPerSec = ClientSettings.fFuryAddPerSec;
    public float fFuryByHitMul = 1;

    public PlayerBattleAttr Clone() => (PlayerBattleAttr)MemberwiseClone();
}
