namespace Orvel;

/// <summary>
/// A character's attributes, with the effects of its ustates. <see cref="PlayerAttr.RefreshBattleAttr"/> computes all
/// except <see cref="fMoveSpeedOri"/> and <see cref="fMoveSpeedFastOri"/>.
/// </summary>
public sealed class PlayerBattleAttr
{
    public float hpmax = 100;

    /// <summary>Always 0: nothing uses MP.</summary>
    public int mpmax;

    /// <summary>The maximum of each value in <see cref="PlayerAttr.arSP"/>.</summary>
    public float spmax;

    /// <summary>Attack; a hit's damage starts from it, less the victim's <see cref="def"/>.</summary>
    public float atk = 100;

    /// <summary>
    /// Added to <see cref="atk"/> in <see cref="BattleDamage._CalculatePlayerHitSceneObjResult"/>, with which scripts
    /// hit scene objects. Other hits ignore it.
    /// </summary>
    public float atkdev;

    /// <summary>Defence, subtracted from the attacker's <see cref="atk"/>.</summary>
    public float def;

    /// <summary>Chance of a critical hit, from 0 to 1.</summary>
    public float crir;

    /// <summary>Factor on the damage of a critical hit.</summary>
    public float criv;

    /// <summary>Subtracted from the attacker's <see cref="crir"/>.</summary>
    public float crirres;

    /// <summary>Subtracted from the attacker's <see cref="criv"/>.</summary>
    public float crivres;

    /// <summary>Chance that a hit on the character counts as a miss, from 0 to 1.</summary>
    public float dodge;

    /// <summary>Chance of a penetrating hit, from 0 to 1.</summary>
    public float desr;

    /// <summary>The strength of penetrating hits; the damage formula does not read it.</summary>
    public float desv;

    /// <summary>Subtracted from the attacker's <see cref="desr"/>.</summary>
    public float desres;

    /// <summary>Share by which the character's hits do more damage: 0.2 is a fifth more.</summary>
    public float damaddr;

    /// <summary>Subtracted from the attacker's <see cref="damaddr"/>.</summary>
    public float damresist;

    /// <summary>Share by which ustates raise the damage that the character takes.</summary>
    public float damselfaddr_us;

    /// <summary>Share by which ustates raise the damage that the character deals.</summary>
    public float damaddr_us;

    /// <summary>Walking speed without ustates, in metres a second.</summary>
    public float fMoveSpeedOri = 5;

    /// <summary>Running speed without ustates, in metres a second.</summary>
    public float fMoveSpeedFastOri = 6;

    /// <summary>The sum of what the ustate logic "MovSC" adds. It has no effect on movement.</summary>
    public float MoveSpeedAdd;

    /// <summary>Factor on walking and running speed; never below 0.</summary>
    public float MoveSpeedRatio = 1;

    /// <summary>Fury gained in a second; below 0 it drains.</summary>
    public float fFuryAddPerSec = ClientSettings.fFuryAddPerSec;

    /// <summary>Factor on the fury gained by being hit.</summary>
    public float fFuryByHitMul = 1;

    public PlayerBattleAttr Clone() => (PlayerBattleAttr)MemberwiseClone();
}
