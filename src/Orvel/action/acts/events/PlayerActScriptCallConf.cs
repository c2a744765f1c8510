using System.Xml;

namespace Orvel;

/// <summary>A script function to be called with parameters.</summary>
public class PlayerActScriptCallConf : IActEvent
{
    public float frame;

    /// <summary>
    /// "pub" for a function of "RolePubAct"; anything else for a member of the character's own script.
    /// </summary>
    public string sModule = "";
    public string sFunction = "";
    public FunctionParamSet fps = new();

    /// <summary>
    /// The function's full name, put together once instead of in each call. Empty in a
    /// <see cref="PlayerActBehitOverride"/>.
    /// </summary>
    public string func_path_prealloc = "";

    public virtual void ParseXml(XmlElement el)
    {
        ParseCall(el);
        frame = el.Frame();
        func_path_prealloc = sModule == "pub" ? "RolePubAct." + sFunction : sFunction;
    }

    private protected void ParseCall(XmlElement el)
    {
        sModule = el.GetAttribute("module");
        sFunction = el.GetAttribute("function");
        fps = new(el.GetAttribute("params"));
    }

    bool IActEvent.IsDue(FrameStep step) => step.HasAfterLast(frame);
}
