namespace Orvel;

/// <summary>What an NPC is.</summary>
public sealed partial class RoleNPCConfItem
{
    public int idx;

    /// <summary>"npcp" looks like a hero, "sceneobj" is a thing of the scene, anything else a plain NPC.</summary>
    public string stype = "";
    public int attr;

    /// <summary>"1" for people of the lobby, "4" for a boss.</summary>
    public string name = "";
    public string title = "";
    public string face = "";
    public string stand = "";
    public string detail = "";

    /// <summary>Groups of acts: the character's own and its weapon's.</summary>
    public int actid;
    public int weaponactid;
    public string model = "";
    public string weaponmodel = "";
    public int weapondropactid;
    public string weapondropmodel = "";
    public string ai = "";
    public float move_speed = 1;
    public string addtrigger = "";
    public string resistance = "";
    public int drop_item_group;
    public string behit_audio_event = "";
    public float hitlag_timescale = 1;
    public float collision_mass = 1;
    public string ext_params = "";
}
