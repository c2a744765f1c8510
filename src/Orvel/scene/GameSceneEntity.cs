/*
 * Holds an entity's team, parameters, countdown, script object and last scene section. GetTeam
 * returns nTeam unless a subclass overrides it; setting nTeam leaves nTeamOri unchanged.
 */
namespace Orvel;

/// <summary>The base of everything that moves in a fight.</summary>
public partial class GameSceneEntity : Component
{
    public int nTeamOri;
    public FunctionParamSet? mFps;
    public CountDownRec? mCountDown;
    public ScriptRun? mScrObj;
    public Vector3 vLastPos;
    public int nSectionCheckType;
    public float fFaceDir;
    public int nLastSceneSectionIndex;
    public Vector3 vLastSceneSectionPos;

    public int nTeam { get; set; }
    public virtual int GetTeam() => nTeam;
}
