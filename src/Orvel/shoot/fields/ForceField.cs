namespace Orvel;

/// <summary>A force field that stands in a stage.</summary>
public sealed class ForceField : GameSceneEntity
{
    public enum eTriggerTime
    {
        /// <summary>It pushes in every step.</summary>
        update,

        /// <summary>It pushes once, each time it becomes active.</summary>
        enable,
    }

    public ForceFieldConf ffconf;
    public eTriggerTime eTrigger;

    protected override void OnEnabled()
    {
        if (Battle?.mForceFieldMgr is not { } fields)
            return;

        if (eTrigger == eTriggerTime.update)
            fields.RegFFComp(this);
        else
            DoUpdate(0, fields);
    }

    protected override void OnDisabled() => Battle?.mForceFieldMgr?.UnregFFComp(this);

    public void DoUpdate(float dt, ForceFieldMgr fields)
    {
        var forward = Node.Forward;
        SetFace(PlayerDef.Dir2Face(forward.X, forward.Z));
        fields.CreateForceField(this, ffconf, null);
    }
}
