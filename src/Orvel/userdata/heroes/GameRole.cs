namespace Orvel;

/// <summary>
/// One hero of a user, or a role that nobody owns, such as that of an enemy or one in a trial line-up.
/// </summary>
public partial class GameRole : DataTreeNexus, GameVariableList.Listener
{
    public GameUser? mParentUser;
    public Entity.Role src;
    public GameVariableList mVar { get; } = new();
    public GameAttrList mAttr { get; } = new();

    public GameRole()
        : this(new Entity.Role()) { }

    /// <summary>The lists stay empty until UnpackRawData.</summary>
    public GameRole(Entity.Role role)
    {
        src = role;
        mVar.AddListener(this);
    }

    public long RoleID => src.Id;
    public int RoleCls => src.Cls;
    public int RoleLvl => GetLvl(ATTR_UPGRADE_LEVEL);
    public GameAttr? MainAttr => mAttr.TotalAttr();
    public int Combat => MainAttr?.combat ?? 0;
    public string ClsName => RoleBaseConfig.Instance().FindRoleBaseByClass(RoleCls)?.name ?? "";
    public int VIP => mParentUser?.GetVIP() ?? 0;

    public int GetLvl(int tp) => mAttr.GetLvl(tp);

    /// <summary>Always empty; scripts may call it.</summary>
    public List<Entity.Attr> GetAllAttrSolo() => [];

    public void _SetRole(Entity.Role role) => src = role;

    public void UpdateRole(GameRole other) => src = other.src;

    /// <summary>Moves the variables and attributes of the record into the lists.</summary>
    public void UnpackRawData()
    {
        foreach (var variable in src.Variable)
            mVar.AddUpdate(new GameVariable(variable), 0, false);
        foreach (var attr in src.Attr)
            mAttr.AddUpdate(GameAttr.ParsePB(attr), false, 0);
        src.Variable.Clear();
        src.Attr.Clear();
    }

    /// <summary>
    /// Takes over the old role's variables or attributes where this one has none: a push may bring only the bare record
    /// of a role.
    /// </summary>
    internal void KeepMissingFrom(GameRole old)
    {
        if (mVar.Count == 0)
            for (int i = 0; i < old.mVar.Count; i++)
                mVar.AddUpdate(old.mVar.At(i), 0, false);
        if (mAttr.Count == 0)
            for (int i = 0; i < old.mAttr.Count; i++)
                mAttr.AddUpdate(old.mAttr.At(i), false, 0);
    }

    public override void AddUpdateChild(DataTreeNode_Base subnode, GetAnyRes? respack, bool bNotify)
    {
        if (subnode is GameVariable variable)
            mVar.AddUpdate(variable, respack?.Evt ?? 0, bNotify);
        else if (subnode is GameAttr attr)
            mAttr.AddUpdate(attr, bNotify, 0);
    }

    public override DataTreeNode_Base? FindSubNodeByID(long id) =>
        (DataTreeNode_Base?)mVar.FindByID(id) ?? mAttr.FindByID(id);

    /// <summary>
    /// Sets the role's level and total attributes. Rates are cut to whole numbers, so 0.9 becomes 0.
    /// </summary>
    public void SetMainAttr(RoleBattleAttr battr)
    {
        mAttr.SetLvl(ATTR_UPGRADE_LEVEL, battr.lvl);
        var total = new Entity.Attr { Type = ATTR_TOTAL };
        Put(ATTR_HP, battr.hp);
        Put(ATTR_ATK, battr.atk);
        Put(ATTR_DEF, battr.def);
        Put(ATTR_ATKDEV, battr.atkdev);
        Put(ATTR_DODGE, (int)battr.dodge);
        Put(ATTR_CRIR, (int)battr.crir);
        Put(ATTR_CRIRES, (int)battr.crirres);
        Put(ATTR_CRIV, (int)battr.criv);
        Put(ATTR_CRIVRES, (int)battr.crivres);
        Put(ATTR_DESR, (int)battr.desr);
        Put(ATTR_DESV, (int)battr.desv);
        Put(ATTR_DESRES, (int)battr.desres);
        Put(ATTR_DAMADDR, (int)battr.damaddr);
        Put(ATTR_DAMRESIST, (int)battr.damresist);
        mAttr.AddUpdate(new GameAttr(total), false, 0);

        void Put(int type, int value) => total.Item.Add(ItemAttrConf.NewAttrItem(type, value));
    }

    /// <summary>A copy with the same owner and without listeners.</summary>
    public GameRole Clone()
    {
        var copy = new GameRole(src.Clone()) { mParentUser = mParentUser };
        for (int i = 0; i < mVar.Count; i++)
            copy.mVar.AddUpdate((GameVariable)mVar.At(i).Clone(), 0, false);
        for (int i = 0; i < mAttr.Count; i++)
            copy.mAttr.AddUpdate((GameAttr)mAttr.At(i).Clone(), false, 0);
        return copy;
    }

    public override long GetNodeID() => src.Id;

    public override int GetNodeType() => OBJECT_ROLE;

    public override int GetNodeIdx() => src.Cls;

    public override long GetParentID() => src.Pid;

    /// <summary>An empty text for an empty record.</summary>
    public override string ToString() =>
        src.CalculateSize() == 0
            ? ""
            : $"GameRole: {RoleID},{RoleCls}, status:{src.Status} , {GameTime.GetDateTimeByTime32(src.Stamp)}";
}
