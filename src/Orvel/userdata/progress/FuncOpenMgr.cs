namespace Orvel;

/// <summary>Which features of the lobby are open yet, and which guide is due.</summary>
public sealed partial class FuncOpenMgr : Singleton<FuncOpenMgr>, GameUser.Listener
{
    const int Feature = 1;
    const int Guide = 2;
    const int GuideFlags = 5000;
    const int FunctionTypes = 100;

    /// <summary>A feature or a guide, and what it waits for.</summary>
    public sealed class FuncOpenConf
    {
        /// <summary>The flag that is set once the feature was announced or the guide is done.</summary>
        public int guideidx;
        public string name = "";
        public int type;
        public int functype;
        public int reqlevel;
        public int reqpve;

        /// <summary>Another flag that has to be set; 0 for none.</summary>
        public int rel_counter;

        /// <summary>A script function that has to agree; empty for none.</summary>
        public string check_script_func = "";
        public string res = "";
        public string ext_params = "";
    }

    readonly List<FuncOpenConf> mFuncLimitState = [];
    readonly FuncOpenConf?[] arOpenFuncs = new FuncOpenConf?[FunctionTypes];
    readonly BitwiseRecInGameVar mBWRec = new();
    public bool bFirstIntoLobby = true;

    /// <summary>Scripts call it once; a second call adds every row again.</summary>
    public void Init()
    {
        mBWRec.nStartVarIdx = (int)ClientDef.VariableType.VARIABLE_CLIENT_GUIDE_BEGIN;
        mBWRec.nMaxBitIdx = GuideFlags;
        _LoadFile();
    }

    void _LoadFile()
    {
        foreach (var line in LocalTable.NewTableFromConfigFile("FuncOpen", false).lstLines)
        {
            var row = new FuncOpenConf
            {
                guideidx = line.GetContentInt(0, 0),
                name = line.GetContent(1),
                type = line.GetContentInt(2, 0),
                functype = line.GetContentInt(3, 0),
                reqlevel = line.GetContentInt(4, 0),
                reqpve = line.GetContentInt(5, 0),
                rel_counter = line.GetContentInt(6, 0),
                check_script_func = line.GetContent(7),
                res = line.GetContent(8),
                ext_params = line.GetContent(9),
            };
            if (row.type == Feature && row.functype is >= 0 and < FunctionTypes)
                arOpenFuncs[row.functype] = row;
            if (row.type > 0)
                mFuncLimitState.Add(row);
        }
    }

    public void Reset() => bFirstIntoLobby = true;

    public int Count => mFuncLimitState.Count;

    public FuncOpenConf At(int i) => mFuncLimitState[i];

    public FuncOpenConf? GetConfByIdx(int guideidx) => mFuncLimitState.Find(row => row.guideidx == guideidx);

    public FuncOpenConf? GetConfByRes(string res) => mFuncLimitState.Find(row => row.res == res);

    public int OpenSysCount => FunctionTypes;

    public FuncOpenConf? GetOpenSysBySysType(int systype) => arOpenFuncs.ElementAtOrDefault(systype);

    public bool CheckGuideByIdx(int guide_idx) => mBWRec.CheckByIdx(guide_idx);

    public void MarkGuideDoneByIdx(int guide_idx) => mBWRec.MarkOneByIdx(guide_idx);

    public bool LockedByLvl(FuncOpenConf row) => row.reqlevel != 0 && UserFunc.CurUserLvl < row.reqlevel;

    public bool LockedByPVE(FuncOpenConf row) => row.reqpve != 0 && !SceneUtils.CheckScenePassed(row.reqpve);

    /// <summary>
    /// Whether a feature is unlocked. Once <see cref="DetectOpenTip"/> has marked it as announced, it stays unlocked,
    /// whatever its conditions.
    /// </summary>
    public bool IsFunctionOpen(int func)
    {
        if (func <= 0 || GetOpenSysBySysType(func) is not { guideidx: not 0 } row || CheckGuideByIdx(row.guideidx))
            return true;
        if (UserFunc.CurUserLvl < row.reqlevel || (row.reqpve >= 1 && !SceneUtils.CheckScenePassed(row.reqpve)))
            return false;
        return OthersAgree(row);
    }

    /// <summary>
    /// Whether the flag <see cref="FuncOpenConf.rel_counter"/> is set and the script function agrees, if the row has
    /// them. A function that fails or returns nothing counts as agreeing.
    /// </summary>
    bool OthersAgree(FuncOpenConf row)
    {
        if (row.rel_counter != 0 && !CheckGuideByIdx(row.rel_counter))
            return false;
        if (row.check_script_func == "")
            return true;
        return !ScriptMgr.Instance.ScriptStaticCall(row.check_script_func, ScriptUtils.GetParams0(), out object? answer)
            || answer == null
            || ScriptUtils.IsTrue(answer);
    }

    public bool IsFuctionHided(int func) =>
        func >= 1 && GetOpenSysBySysType(func) is { } row && !CheckGuideByIdx(row.guideidx);

    public int GetFunctionLimitLevel(int func) => GetOpenSysBySysType(func)?.reqlevel ?? 0;

    /// <summary>
    /// The level or stage that a feature still requires, as a message to the player. Empty if there is none, or if the
    /// stage has no name.
    /// </summary>
    public string GetLockMsg(int nFunc)
    {
        if (GetOpenSysBySysType(nFunc) is not { } row)
            return "";
        if (LockedByLvl(row))
            return $"{row.reqlevel}级开启";
        if (!LockedByPVE(row))
            return "";
        return TitleOf(row.reqpve) is { } title ? $"通关{title}开启" : "";
    }

    /// <summary>The scripts' name for a stage; null if they have none.</summary>
    internal static string? TitleOf(int stage)
    {
        ScriptMgr.Instance.ScriptStaticCall(
            "SceneTitleNameBySceneConf",
            ScriptUtils.GetParams1(SceneConfMgr.Instance.GetSceneConf(stage)),
            out object? title
        );
        return title?.ToString();
    }

    public void OnUserUpdate(UserDef.UserUpdateEvent uev) { }

    public void OnUserTreeNodeUpdate(UserDef.UserSubNodeUpdateEvent uev) { }
}
