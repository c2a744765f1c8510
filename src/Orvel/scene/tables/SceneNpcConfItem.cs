namespace Orvel;

/// <summary>Which NPC a stage places, and how this one differs from its row in "RoleNPC".</summary>
public sealed class SceneNpcConfItem
{
    /// <summary>The number by which the stage's logic names the NPC.</summary>
    public int serial;

    /// <summary>Its row in "RoleNPC".</summary>
    public int npcidx;

    /// <summary>The name of its born effect; empty for none.</summary>
    public string borneff = "";

    public string ai = "";
    public int attr;
    public float attrref;
    public string ustate = "";

    /// <summary>The triggers of the NPC. If empty, it has those of its row in "RoleNPC".</summary>
    public string addtrigger = "";

    /// <summary>Resistances that are added to those of its row in "RoleNPC".</summary>
    public string resistance = "";
    public string ext_params = "";

    public SceneNpcConfItem Clone() => (SceneNpcConfItem)MemberwiseClone();
}
