namespace Orvel;

/// <summary>A rule of a scene: the event that it waits for, and the action that follows.</summary>
public sealed class SceneEventConfItem
{
    public int idx;
    public int scene;
    public int event_type;
    public int event_arg;

    /// <summary>Milliseconds from the event to the action.</summary>
    public int delay;
    public int action_type;
    public int action_arg;
    public string script = "";
    public string src_table_line_debug = "";
}
