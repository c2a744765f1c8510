namespace Orvel;

/// <summary>A dropped item that is a weapon, shown by the weapon's own model.</summary>
public sealed class WeaponDropObj : ItemDropObj
{
    const string Weapon = "wp";

    /// <summary>
    /// The glow of a good weapon. Hidden until a script shows it, like <see cref="goEffPurple"/> and
    /// <see cref="goEffOrange"/>.
    /// </summary>
    public Node? goEffBlue;

    /// <summary>The glow of a better weapon.</summary>
    public Node? goEffPurple;

    /// <summary>The glow of the best weapons.</summary>
    public Node? goEffOrange;

    /// <summary>The parent of the weapon's model.</summary>
    public Node? trWeaponModel;

    public override void DoStart(float nFace, float fGroundHeight)
    {
        base.DoStart(nFace, fGroundHeight);
        foreach (var glow in (ReadOnlySpan<Node?>)[goEffBlue, goEffPurple, goEffOrange])
            if (glow.IsAlive())
                glow.Active = false;
        _InitModelAndEff();
    }

    void _InitModelAndEff()
    {
        string? name = ItemBaseConf.Instance.Find(nItemIdx)?.Model;
        Node? template = string.IsNullOrEmpty(name)
            ? null
            : PlayerObj.FindModel(PlayerResMgr.eLoadType.weapon, name, name);
        if (template == null)
        {
            Node.Active = false;
            return;
        }
        if (!trWeaponModel.IsAlive())
            return;

        Engine.Destroy(trWeaponModel.Find(Weapon));
        if (Node.Spawn(template, default, Quaternion.Identity, trWeaponModel) is not { } model)
            return;

        model.Name = Weapon;
        model.LocalScale = Vector3.One;
    }
}
