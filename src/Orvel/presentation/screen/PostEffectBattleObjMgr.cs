namespace Orvel;

/// <summary>Keeps track of the objects that distort the picture now.</summary>
public sealed class PostEffectBattleObjMgr
{
    /// <summary>An object is listed as often as it was registered.</summary>
    public readonly List<Node> lstDistortGo = [];

    public void RegisterDistortEffObject(Node go) => lstDistortGo.Add(go);

    public void DoUpdate(float fDeltaTime)
    {
        for (int i = lstDistortGo.Count - 1; i >= 0; i--)
            if (!lstDistortGo[i].IsAlive() || !lstDistortGo[i].IsLive)
                lstDistortGo.RemoveAt(i);
    }

    public bool IsDistortEnable() => !ClientSettings.bDisableDistort && lstDistortGo.Count > 0;
}
