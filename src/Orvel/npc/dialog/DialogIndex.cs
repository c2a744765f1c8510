namespace Orvel;

/// <summary>
/// A dialog that can be offered as a choice. The client itself reads only id, name and return_op; the rest is for
/// scripts.
/// </summary>
public sealed class DialogIndex
{
    /// <summary>The id of this row, and of the story dialog that it starts.</summary>
    public int id;

    /// <summary>The text of its button.</summary>
    public string name = "";
    public string role = "";
    public string brief = "";
    public string open_cond = "";
    public string open_cond_param = "";

    /// <summary>If "return", the choice is offered again when this dialog has ended.</summary>
    public string return_op = "";
    public string finish_event = "";
    public string finish_event_param = "";
    public string sExtParam = "";
}
