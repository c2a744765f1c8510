namespace Orvel;

/// <summary>A part of a weapon that hangs on a bone of its holder.</summary>
public sealed class WeaponRebind : Component
{
    public string sBindBone = "";

    /// <summary>The part's position in the weapon, to which it returns when the weapon is dropped.</summary>
    [NotData]
    public Vector3 vOriLocalPos;

    [NotData]
    public Quaternion qOriLocalRot = Quaternion.Identity;

    protected override void OnCreated()
    {
        vOriLocalPos = Node.LocalPosition;
        qOriLocalRot = Node.LocalRotation;
    }

    /// <summary>
    /// Hangs the part on the holder's bone <see cref="sBindBone"/>. Without that bone, the part stays at the origin of
    /// the scene until the weapon is dropped.
    /// </summary>
    public void BindToBone(PlayerObj pl)
    {
        Node.MoveUnder(pl.mModel.IsAlive() ? pl.mModel.FindBone(sBindBone) : null, false);
        Node.LocalPosition = default;
        Node.LocalRotation = Quaternion.Identity;
        Node.LocalScale = Vector3.One;
    }
}
