namespace Orvel;

/// <summary>The logic and the visual frame.</summary>
public partial class PlayerObj
{
    /// <summary>Both halves at once, outside fights.</summary>
    public virtual void OnUpdate(float fTime)
    {
        OnUpdateLogic(fTime);
        OnUpdateVisual(fTime);
    }

    public virtual void OnUpdateLogic(float fTime) { }
    public virtual void OnUpdateVisual(float fTime) { }
    public virtual void _UpdateFrameStateNotify(float fTime) { }
    public virtual void _UpdateModelAnimation(float fTime) { }
    public virtual void OnLateUpdate(float fTime) { }
    public void UpdateInfoBoard() { }
}
