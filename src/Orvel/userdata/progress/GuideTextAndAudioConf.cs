namespace Orvel;

/// <summary>One line of a guide: who says it, what, and how it sounds.</summary>
public sealed class GuideTextAndAudioConf
{
    public string conf_id = "";
    public int pos;
    public string npc_icon = "";
    public string des = "";
    public string audio_path = "";
}
