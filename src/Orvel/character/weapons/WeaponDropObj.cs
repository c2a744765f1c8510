namespace Orvel;

/// <summary>A weapon that lies about to be picked up, shown by its own model.</summary>
public sealed class WeaponDropObj : ItemDropObj
{
    /// <summary>The glows of the better weapons.</summary>
    public Node? goEffBlue;
    public Node? goEffPurple;
    public Node? goEffOrange;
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
        if (
            string.IsNullOrEmpty(name)
            || PlayerObj.FindModel(PlayerResMgr.eLoadType.weapon, name, name) is not { } template
        )
            Node.Active = false;
        else if (
            trWeaponModel.IsAlive() && Node.Spawn(template, default, Quaternion.Identity, trWeaponModel) is { } model
        )
        {
            model.Name = "wp";
            model.LocalScale = Vector3.One;
        }
    }
}
