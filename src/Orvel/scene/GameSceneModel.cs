namespace Orvel;

/// <summary>
/// The root of a scene's model. If <see cref="sSubModel"/> names a second model, it is added below this one.
/// </summary>
public sealed class GameSceneModel : GameModel
{
    public string sSubModel = "";

    [NotData]
    public Node? goSubModel;

    protected override void OnCreated()
    {
        base.OnCreated();
        BuildSubModel(sSubModel);
    }

    public void BuildSubModel(string sModel)
    {
        if (!string.IsNullOrEmpty(sModel))
            goSubModel = Node.Spawn(SceneResMgr.Instance.GetSceneRes(sModel), Node);
        if (goSubModel != null)
            goSubModel.Active = true;
    }
}
