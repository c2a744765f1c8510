/*
 * Queues system popup messages from the chat and shows them on a banner, each for Seconds.
 * OnChatUpdate fills the static queue, and PlayWaiting starts the next line only if none is
 * playing and the banner is live. It is tried again whenever that may have changed: on a new
 * message, at the end of a line, on the first step and on becoming active. The queue belongs to no
 * instance, so waiting lines outlast a removed banner.
 */
namespace Orvel;

/// <summary>A banner for what the server tells everybody, one line after another.</summary>
public sealed class UISystemBroadcast : Component, ChatMgr.Listener, EventMgr.Listener
{
    const float Seconds = 13.5f;
    const int MostWaiting = 20;

    public static Node? goUI;
    public static UISystemBroadcast? Instance;
    public static readonly Queue<ChatMsg> _broadCastList = new();

    static UISystemBroadcast() =>
        StaticState.Register(() =>
        {
            goUI = null;
            Instance = null;
            _broadCastList.Clear();
        });

    public Node? goPanel;
    public UITextLocalize? txtChat;

    [NotData]
    public bool isplaying;

    public static void MakeSureUIExist()
    {
        if (!goUI.IsAlive() && Scenes.Find("Anchor_Center_Up") is { } anchor)
            goUI = UIFormRes.LoadUIObjectFromBundle("", "UISysBroadCast", anchor);
    }

    protected override void OnFirstStep()
    {
        ChatMgr.Instance.AddListener(this);
        EventMgr.Instance.AddListener(this);
        Instance = this;
        goPanel.Show(false);
        PlayWaiting();
    }

    protected override void OnRemoved()
    {
        ChatMgr.Instance.RemoveListener(this);
        EventMgr.Instance.RemoveListener(this);
        if (Instance == this)
            Instance = null;
    }

    public void OnChatUpdate(ChatMsg msg)
    {
        if (msg.Channel != CHAT_CHANNEL_SYSTEMPOPUP)
            return;

        // A full queue gives up its oldest line: with 20 waiting, the next message pushes out the
        // first. This matters while the banner is inactive, because it keeps listening but plays
        // nothing.
        if (_broadCastList.Count >= MostWaiting)
            _broadCastList.Dequeue();
        _broadCastList.Enqueue(msg);
        PlayWaiting();
    }

    public void OnEventUpdate(Entity.Event evt) { }

    void PlayWaiting()
    {
        if (!isplaying && IsLive && _broadCastList.TryDequeue(out var msg))
            Run(crShowChat(new() { ArgStr = msg.sText }));
    }

    protected override void OnEnabled()
    {
        // Before the first step there is nothing to do here: OnFirstStep shows the waiting lines.
        if (Instance == this)
            PlayWaiting();
    }

    // Becoming inactive ends the current line.
    protected override void OnDisabled()
    {
        // The stopped routine can no longer reach its own EndLine, so it is called here. If
        // isplaying stayed true, PlayWaiting would refuse every later line. The interrupted line
        // has already left the queue and is not repeated.
        StopRoutines();
        EndLine();
    }

    void EndLine()
    {
        goPanel.Show(false);
        isplaying = false;
    }

    public IEnumerator<Wait> crShowChat(Entity.Event? evt) => crShow(evt?.ArgStr);

    /// <summary>Shows the brief text of the quest whose number is the event's ArgA.</summary>
    public IEnumerator<Wait> crShowEvent(Entity.Event evt) =>
        crShow(QuestConfMgr.Instance.GetQuestDetailConf(evt.ArgA) == null ? null : setText(evt));

    /// <summary>
    /// Only builds the text and touches no label. An unknown quest gives "", which is why
    /// crShowEvent checks for it first and passes null, so that no empty banner appears.
    /// </summary>
    public string setText(Entity.Event evt) =>
        QuestConfMgr.Instance.GetQuestDetailConf(evt.ArgA)?.Brief.Replace("{0}", "") ?? "";

    IEnumerator<Wait> crShow(string? text)
    {
        if (text == null)
            yield break;

        txtChat.Write(text);
        goPanel.Show(true);
        isplaying = true;
        yield return Wait.Seconds(Seconds);
        // Must come before PlayWaiting, which does nothing while isplaying is true.
        EndLine();
        PlayWaiting();
    }
}
