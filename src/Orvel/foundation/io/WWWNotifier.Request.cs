namespace Orvel;

public static partial class WWWNotifier
{
    /// <summary>One request, which may be sent several times.</summary>
    public sealed class WWWRequest(string url, string tag, string? content, FunctionParamSet? options)
    {
        public string sURL = url;
        public string sTag = tag;

        /// <summary>The transfer; null after it has been disposed of.</summary>
        public HttpCall? uweb;
        public FunctionParamSet? fps = options;
        public string? sSendContent = content;

        // When the request was last sent, and when it was reported, in real seconds since the start.
        public float fSendStamp;
        public float fRecvStamp;
        public int nRepeatOnError;

        /// <summary>
        /// Whether the request was made for the logged-in player, and so ends when he leaves. The requests of the login
        /// belong to nobody.
        /// </summary>
        internal bool BelongsToPlayer = UserSelf.Cur is { bLoadComplete: true };
        readonly PlayerStay stay = new();

        /// <summary>
        /// Whether the player for whom the request was made has left. The next one must not get the answer.
        /// </summary>
        internal bool IsOver => BelongsToPlayer && stay.IsOver;

        public bool IsDone => uweb?.IsDone ?? true;
        public string Error => uweb?.Error ?? "";

        /// <summary>
        /// The text of the answer. After the listeners were notified, it is empty unless the request has the option
        /// ManualDispose.
        /// </summary>
        public string RecvText => uweb?.Text ?? "";
        public bool ManualDispose => fps?.GetS("ManualDispose") == "1";

        internal void Dispose()
        {
            uweb?.Dispose();
            uweb = null;
        }

        public override string ToString() => $"wreq:{LogMgr.HideSecrets(sURL)},done={IsDone},err={Error}";
    }
}
