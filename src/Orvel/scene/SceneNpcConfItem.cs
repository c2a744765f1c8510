namespace Orvel;

/// <summary>An NPC placed in a scene.</summary>
public sealed class SceneNpcConfItem
{
    public int serial, npcidx;
    public string borneff = "", ai = "";
    public int attr;
    public float attrref;
    public string ustate = "", addtrigger = "", resistance = "", ext_params = "";
}
