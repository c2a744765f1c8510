using Vorn.Lua;

namespace Orvel;

/// <summary>The model of a character. It never plays by itself: each frame the character poses it.</summary>
[Script]
public partial class PlayerModel : GameModel
{
    public PlayerObj? plOwner;
    public PlayerRootMotionCalc? mRootMotion;
    /// <summary>Where effects of hits go, and the root of the skeleton.</summary>
    public Node? trHitEffectBind, trSkelRoot;
    public float fHeight, fRaduis;
    public string sModelNameRes = "", sOldAnmName = "", sAnimationGroupIdx = "";
    public Vector3 vBattleScale = Vector3.One;
    public float nFaceCached = 1;
    public ModelTagPoint? tpGrab_Cached;

    public void BuildWithParent(PlayerModelInfo? minfo, PlayerObj owner) { }
    public void _InitFromModelInfo(PlayerModelInfo minfo) { }
    public void BuildPlayerAnimation() { }
    public void OnBuildComplete() { }
    public void AnimationMainFirstPlay(string sAnmName, float fAnmFrame) { }
    public void AnimationMainUpdate(string sAnmName, float fAnmFrame, bool bCrossFade) { }
    public void PrepareAnimationClip(string clipname) { }
    public ModelTagPoint? GetGrabTagPoint() => null;
    public float EstimateModelHalfSize() => 0;
    public void SetBattleScaleMul(float fScale) { }
    public void OnFaceChange(float f) { }
    public void SetPartsLayer(int layer) { }
    public string GetModelResName() => sModelNameRes;
    public void OnUpdate(float tm) { }
}
