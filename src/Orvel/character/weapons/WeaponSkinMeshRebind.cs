namespace Orvel;

/// <summary>A part of a weapon that bends with the skeleton of its holder.</summary>
public sealed class WeaponSkinMeshRebind : Component
{
    /// <summary>The root of the weapon's own bones, while the part hangs on those of a holder; else null.</summary>
    Node? ownRoot;
    Node?[] ownBones = [];

    public void BindSkinMesh(PlayerModel? pModel)
    {
        Unbind();
        if (pModel.IsAlive() && Node.Get<SkinRenderer>() is { } skin)
            _RemapBones(skin, pModel.Node);
    }

    /// <summary>Hangs the part on the weapon's own bones again.</summary>
    internal void Unbind()
    {
        if (!ownRoot.IsAlive() || Node.Get<SkinRenderer>() is not { } skin)
            return;

        skin.RootBone = ownRoot;
        skin.Bones = ownBones;
        if (ownRoot.Parent == skin.Node)
            ownRoot.Active = true;
        ownRoot = null;
    }

    /// <summary>Finds the bones by name. If several have the same name, the first is used.</summary>
    void _RemapBones(SkinRenderer skin, Node model)
    {
        if (!skin.RootBone.IsAlive())
            return;

        var byName = new Dictionary<string, Node>();
        Collect(model, byName);
        var old = skin.RootBone;
        ownRoot = old;
        ownBones = skin.Bones;
        skin.RootBone = byName.GetValueOrDefault(old.Name);
        skin.Bones = Array.ConvertAll(skin.Bones, bone => bone == null ? null : byName.GetValueOrDefault(bone.Name));
        if (old.Parent == skin.Node)
            old.Active = false;
    }

    static void Collect(Node node, Dictionary<string, Node> byName)
    {
        byName.TryAdd(node.Name, node);
        for (int i = 0; i < node.ChildCount; i++)
            Collect(node.Child(i), byName);
    }
}
