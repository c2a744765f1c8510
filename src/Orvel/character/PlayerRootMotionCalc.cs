using Vorn.Lua;

namespace Orvel;

/// <summary>Gives the way that an animation makes to the character, and keeps the skeleton where the character is.</summary>
[Script]
public partial class PlayerRootMotionCalc : Component
{
    public PlayerObj? mPlayer;
    public Node? trSkel;
    /// <summary>Off while the act itself flies the character.</summary>
    public bool bApplyMotion = true;
    /// <summary>Also between the frames of the animation.</summary>
    public bool bCalcWithLerp;
    public string sAnmName = "";
    public float fAnmFrame;
    /// <summary>The way that the character has been given so far.</summary>
    public Vector3 vOldMotionPos;
    public PlayerRootMotionCurveClust? mCurCurveClust;

    public void Init(PlayerObj playerobj, Node? trSkel) { }
    public void UpdateFrame(string name, float frame) { }
    public void ForceUpdateAtAnmStart(string name, float frame) { }
}
