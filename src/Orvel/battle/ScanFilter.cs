namespace Orvel;

/// <summary>The options by which a scan skips candidates. They are read only once for each scan.</summary>
readonly struct ScanFilter
{
    readonly int withUstate;
    readonly int withoutUstate;

    /// <summary>The candidate must have a ustate with one of these tags; null when the option is not given.</summary>
    readonly long? ustateTags;
    readonly int npcGroup;
    readonly int roleClass;
    readonly bool notLying;
    readonly PlayerObj? except;

    public ScanFilter(FunctionParamSet? options)
    {
        if (options == null)
            return;

        withUstate = options.SafeI("ustate", 0);
        withoutUstate = options.SafeI("noustate", 0);
        if (options.GetS("ustatetag") is { Length: > 0 } tagNames)
            ustateTags = Ustate.TagMaskByTagName(tagNames);
        npcGroup = options.SafeI("npcgroup", 0);
        roleClass = options.SafeI("npcidx", 0);
        notLying = options.SafeI("nolie", 0) == 1;
        except = options.Get("exceptplayer") as PlayerObj;
    }

    public bool Lets(PlayerObj candidate)
    {
        if (candidate == except || !LetsUstates(candidate.mUstateMgr))
            return false;
        if (npcGroup != 0 && candidate.GroupID != npcGroup)
            return false;
        if (roleClass != 0 && candidate.GetRole()?.RoleCls != roleClass)
            return false;

        return !notLying || candidate.mStateMgr?.IsLieState() != true;
    }

    bool LetsUstates(UstateMgr? ustates)
    {
        if (ustates == null)
            return ustateTags == null;
        if (withUstate != 0 && !ustates.UstateExist(withUstate))
            return false;
        if (withoutUstate != 0 && ustates.UstateExist(withoutUstate))
            return false;

        return ustateTags is not { } tags || ustates.FindByTagMask(tags) != null;
    }
}
