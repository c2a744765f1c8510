namespace Orvel;

/// <summary>Factors on the strength of the NPCs of one scene.</summary>
public sealed class SceneAttrClient
{
    public int idx;
    public float npc_str_atk = 1;
    public float npc_str_def = 1;
    public float npc_str_hp = 1;
}
