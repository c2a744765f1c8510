namespace Orvel;

/// <summary>An NPC as a scene wants it: which one, how strong, and with what.</summary>
public sealed class SceneNpcConfItem
{
    /// <summary>Its number in the scene, and that of its role.</summary>
    public int serial;
    public int npcidx;
    public string borneff = "";
    public string ai = "";
    public int attr;
    public float attrref;
    public string ustate = "";
    public string addtrigger = "";
    public string resistance = "";
    public string ext_params = "";

    public SceneNpcConfItem Clone() => (SceneNpcConfItem)MemberwiseClone();
}
