namespace Orvel;

/// <summary>A named point on a model, to which effects, weapons, boards and cameras attach.</summary>
public sealed class ModelTagPoint : Component
{
    const string BonePrefix = "Bip01 ";

    public string sName = "";

    /// <summary>If set, effects at this point look at that node instead of turning with the point.</summary>
    public Node? trLookAt;

    protected override void OnRenewed() => OnCreated();

    protected override void OnCreated()
    {
        if (string.IsNullOrEmpty(sName) && Node.Name.StartsWith(BonePrefix, StringComparison.Ordinal))
            sName = Node.Name[BonePrefix.Length..];
    }
}
