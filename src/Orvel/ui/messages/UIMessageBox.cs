namespace Orvel;

/// <summary>
/// The one modal question or notice. A new message takes the place of the one on screen, which then gets no answer.
/// </summary>
public sealed class UIMessageBox : Component
{
    public const int RESULT_NONE = 0;
    public const int RESULT_OK = 1;
    public const int RESULT_NO = 2;
    public const int OPSTYLE_YESNO = 1;
    public const int OPSTYLE_OK = 2;

    public delegate void OnMessageBoxResult(Message msg);

    /// <summary>What was asked, and how it was answered.</summary>
    public sealed class Message
    {
        public string title = "";
        public string txt = "";
        public int result;
        public OnMessageBoxResult? cbResult;

        /// <summary>The object whose member gets the answer. If null, the function is a global one.</summary>
        public ScriptObject? sobjEvent;
        public string func = "";
        public FunctionParamSet? fps;
        public bool isForm;
    }

    public static UIMessageBox? mInstance;

    static UIMessageBox() => StaticState.Register(() => mInstance = null);

    public UITextLocalize? ltxtTitle;
    public UITextLocalize? ltxtMsg;
    public UITextLocalize? ltxtExtraTip;
    public UITextLocalize? ltxtLeftNo;
    public UITextLocalize? ltxtRightYes;

    /// <summary>The buttons of a question.</summary>
    public Node? plOPYesNo;

    /// <summary>The one button of a notice.</summary>
    public Node? plOPOK;

    [NotData]
    public Message? mCurMsg;
    public readonly Queue<Message> qMsg = new();

    protected override void OnRemoved()
    {
        if (mInstance == this)
            mInstance = null;
    }

    /// <summary>
    /// Shows a message. The answer is passed to the script object's member or, without an object, to a global function.
    /// </summary>
    public static void ShowMessage(string title, string msg, ScriptObject? sobj, string? func, object? oFps) =>
        _ShowMessage(Make(title, msg, sobj, func, oFps, true));

    public static void ShowMessageCS(string title, string msg, OnMessageBoxResult? cbResult, object? oFps)
    {
        var message = Make(title, msg, null, null, oFps, true);
        message.cbResult = cbResult;
        _ShowMessage(message);
    }

    public static void ShowMessageSimple(string title, string msg) =>
        _ShowMessage(Make(title, msg, null, null, null, true));

    public static void ShowMessageBox(string title, string msg, ScriptObject? sobj, string? func, object? oFps) =>
        _ShowMessage(Make(title, msg, sobj, func, oFps, false));

    /// <summary>Makes a message that is answered already, for callers that need not ask the player.</summary>
    public static Message NewDirectMessage(int result, object? oFps) =>
        new() { result = result, fps = FunctionParamSet.AutoConvertFrom(oFps) };

    static Message Make(string? title, string? msg, ScriptObject? sobj, string? func, object? oFps, bool isForm) =>
        new()
        {
            title = title ?? "",
            txt = msg ?? "",
            sobjEvent = sobj,
            func = func ?? "",
            fps = FunctionParamSet.AutoConvertFrom(oFps),
            isForm = isForm,
        };

    public static void _ShowMessage(Message message)
    {
        if (_MakeSureUIExist() is not { } box)
            return;

        box.Node.Active = false; // a key must not answer a question that has only just replaced another
        box.Node.Active = true;
        box.qMsg.Enqueue(message);
        box._ShowOneMsg();
    }

    static UIMessageBox? _MakeSureUIExist()
    {
        if (mInstance.IsAlive())
            return mInstance;

        var parent = UIView.Cur is { } view ? view.trAnchorFormModal : Scenes.Find("Anchor_Center_Up");
        return mInstance = parent.IsAlive()
            ? UIScriptInterface.LoadFromBundle("", "UIMessageBox", parent)?.Get<UIMessageBox>()
            : null;
    }

    public static bool IsActive() => mInstance.IsAlive() && mInstance.IsLive;

    /// <summary>Closes the box without answering anybody.</summary>
    public static void ForceCloseAll()
    {
        if (!mInstance.IsAlive())
            return;

        mInstance.Node.Active = false;
        mInstance.qMsg.Clear();
    }

    void _ShowOneMsg()
    {
        if (!qMsg.TryDequeue(out var message))
            return;

        mCurMsg = message;
        Canvas.ResetClicks(Node);
        var fps = message.fps;
        ltxtTitle.Write(message.title);
        ltxtMsg.Write(message.txt.Replace('|', '\n'));
        ltxtExtraTip.Write(fps?.GetS("ExtraTip"));
        ltxtLeftNo.Write(fps?.GetS("No") is { Length: > 0 } no ? no : "否");
        ltxtRightYes.Write(fps?.GetS("Yes") is { Length: > 0 } yes ? yes : "是");
        bool onlyOK = fps?.GetS("OPStyle") == "ok";
        if (plOPOK.IsAlive())
            plOPOK.Active = onlyOK;
        if (plOPYesNo.IsAlive())
            plOPYesNo.Active = !onlyOK;
    }

    public void OnBtnOK() => _OnBtnResult(RESULT_OK);

    public void OnBtnNo() => _OnBtnResult(RESULT_NO);

    public void OnBtnCancel() => _OnBtnResult(RESULT_NONE);

    void _OnBtnResult(int res)
    {
        if (mCurMsg is not { } message)
            return;

        Node.Active = false;
        message.result = res;
        if (message.cbResult != null)
            message.cbResult(message);
        else if (message.func != "")
            TellScript(message);
    }

    static void TellScript(Message message)
    {
        if (message.sobjEvent != null)
            message.sobjEvent.CallMember(message.func, ScriptUtils.GetParams1(message));
        else
            ScriptMgr.Instance.ScriptStaticCall(message.func, ScriptUtils.GetParams1(message));
    }
}
