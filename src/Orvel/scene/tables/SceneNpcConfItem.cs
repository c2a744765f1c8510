namespace Orvel;

/// <summary>An NPC as a scene wants it: which one, how strong, and with what.</summary>
public sealed class SceneNpcConfItem
{
    /// <summary>Its number in the scene, and that of its role.</summary>
    public int serial, npcidx;
    public string borneff = "", ai = "";
    public int attr;
    public float attrref;
    public string ustate = "", addtrigger = "", resistance = "", ext_params = "";

    public SceneNpcConfItem Clone() => (SceneNpcConfItem)MemberwiseClone();
}
