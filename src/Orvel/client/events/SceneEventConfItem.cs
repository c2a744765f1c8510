namespace Orvel;

/// <summary>A rule of a scene: when this happens, that follows.</summary>
public sealed class SceneEventConfItem
{
    public int idx, scene, event_type, event_arg;
    /// <summary>Milliseconds.</summary>
    public int delay;
    public int action_type, action_arg;
    public string script = "", src_table_line_debug = "";
}
