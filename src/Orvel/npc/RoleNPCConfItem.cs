namespace Orvel;

/// <summary>What an NPC is: one row of the table "RoleNPC".</summary>
public sealed partial class RoleNPCConfItem
{
    public int idx;

    /// <summary>"npcp" is an NPC that looks like a hero, "sceneobj" a prop; anything else is a plain NPC.</summary>
    public string stype = "";

    /// <summary>
    /// The idx in "RoleAttrCalc" from which the attributes are calculated; 0 stands for <see cref="idx"/>. A
    /// <see cref="SceneNpcConfItem.attr"/> other than 0 overrides it.
    /// </summary>
    public int attr;
    public string name = "";

    /// <summary>"1" for people of the lobby, "4" for a boss.</summary>
    public string title = "";
    public string face = "";
    public string stand = "";
    public string detail = "";

    /// <summary>
    /// The NPC's act group. In a plain NPC it must be <see cref="idx"/> without the last digit: the NPC performs the
    /// acts of that group in any case.
    /// </summary>
    public int actid;

    /// <summary>
    /// The act group of an "npcp"'s permanent weapon; 0 for none. In a plain NPC it must equal <see cref="actid"/>,
    /// since the loading screen loads the clips and effects of the group that is named here.
    /// </summary>
    public int weaponactid;
    public string model = "";
    public string weaponmodel = "";

    /// <summary>The act group of the weapon that an "npcp" holds at first and can drop; 0 for none.</summary>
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
