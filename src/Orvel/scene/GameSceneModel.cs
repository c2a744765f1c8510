namespace Orvel;

/// <summary>The model of a stage; part of it may come from another bundle.</summary>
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
