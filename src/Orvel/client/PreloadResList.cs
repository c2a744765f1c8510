namespace Orvel;

public partial class PreloadResList
{
    public List<string> lstEffect = [];
    public List<string> lstHeroModel = [];
    public List<string> lstHeroAnm = [];
    public List<string> lstNPCModel = [];
    public List<string> lstWeaponModel = [];
    public List<int> lstNPCAnm = [];
    public List<PreloadResList.AnmGroupAndAnmName> lstAnmClip = [];
    public List<string> lstAudioEv = [];
    public List<string> lstAudio = [];
    public List<int> lstDialog = [];
    public List<string> lstSceneModel = [];

    public partial struct AnmGroupAndAnmName
    {
        public int group;
        public string? name;
    }
}
