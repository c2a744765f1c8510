namespace Orvel;

/// <summary>A part of a weapon that bends with the skeleton of its holder.</summary>
public sealed class WeaponSkinMeshRebind : Component
{
    public void BindSkinMesh(PlayerModel? pModel)
    {
        if (pModel.IsAlive() && Node.Get<SkinRenderer>() is { } skin)
            _RemapBones(skin, pModel.Node);
    }

    /// <summary>Bones are found by name; of several that are named alike, the first counts.</summary>
    static void _RemapBones(SkinRenderer skin, Node model)
    {
        if (!skin.RootBone.IsAlive())
            return;

        var byName = new Dictionary<string, Node>();
        Collect(model, byName);
        var old = skin.RootBone;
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
