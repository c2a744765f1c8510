namespace Orvel;

/// <summary>A named point on a model, such as one at which effects or projectiles begin.</summary>
public sealed class ModelTagPoint : Component
{
    const string BonePrefix = "Bip01 ";

    public string sName = "";

    /// <summary>
    /// If set, effects with <see cref="eUpdateRotationMode.tag_point"/> look at that node instead of turning with this
    /// point.
    /// </summary>
    public Node? trLookAt;

    protected override void OnRenewed() => OnCreated();

    protected override void OnCreated()
    {
        if (string.IsNullOrEmpty(sName) && Node.Name.StartsWith(BonePrefix, StringComparison.Ordinal))
            sName = Node.Name[BonePrefix.Length..];
    }
}
