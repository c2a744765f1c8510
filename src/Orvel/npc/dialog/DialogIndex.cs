namespace Orvel;

/// <summary>A dialog that can be offered as a choice. What the client does not read is there for the scripts.</summary>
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

    /// <summary>"return": at its end the choice is offered again.</summary>
    public string return_op = "";
    public string finish_event = "";
    public string finish_event_param = "";
    public string sExtParam = "";
}
