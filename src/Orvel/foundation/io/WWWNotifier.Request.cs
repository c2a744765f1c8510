namespace Orvel;

public static partial class WWWNotifier
{
    /// <summary>One request, over all its sendings.</summary>
    public sealed class WWWRequest(string url, string tag, string? content, FunctionParamSet? options)
    {
        public string sURL = url;
        public string sTag = tag;

        /// <summary>The transfer; none once it has been disposed of.</summary>
        public HttpCall? uweb;
        public FunctionParamSet? fps = options;
        public string? sSendContent = content;

        /// <summary>Real seconds since the start, of the last sending and of the report.</summary>
        public float fSendStamp;
        public float fRecvStamp;
        public int nRepeatOnError;

        /// <summary>
        /// Made for the player who was logged in, and ends when he leaves. What the login asks for is nobody's.
        /// </summary>
        internal bool BelongsToPlayer = UserSelf.Cur is { bLoadComplete: true };
        readonly PlayerStay stay = new();

        /// <summary>Its player has left, and nobody else is to hear the answer.</summary>
        internal bool IsOver => BelongsToPlayer && stay.IsOver;

        public bool IsDone => uweb?.IsDone ?? true;
        public string Error => uweb?.Error ?? "";

        /// <summary>Readable while listeners are told, and later only with the option ManualDispose.</summary>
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
