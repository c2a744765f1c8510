namespace Orvel;

/// <summary>The preload of a scene, over as many frames as it takes.</summary>
public sealed class LoadLevel_Intern
{
    public delegate void CBLoadDone();
    public delegate void CBUpdate(int progress);

    public const int PROG_AUDIO_START = 10, PROG_ANM_SCENE = 20, PROG_HERO_MODEL = 25, PROG_HERO_ANM = 35, PROG_HERO_ANMCLIP = 40,
        PROG_WEAPON_MODEL = 45, PROG_NPC_MODEL = 50, PROG_NPC_ANM = 55, PROG_SCENE_EFF = 70, PROG_EFF_END = 95;

    public CBLoadDone? cbLoadDone;
    public CBUpdate? cbUpdate;
    /// <summary>Percent.</summary>
    public int nProgress;
    public string sMsg = "";

    public IEnumerator<Wait> crLoadLevel(PreloadResList reslst) { yield break; }
}
