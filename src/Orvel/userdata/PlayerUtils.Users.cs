using Google.Protobuf;

namespace Orvel;

// Users as bytes, and users for trials.
public static partial class PlayerUtils
{
    /// <summary>Throws if the bytes cannot be parsed.</summary>
    public static GameUser ParseGameUser(byte[] bytes)
    {
        var user = new GameUser(Entity.User.Parser.ParseFrom(bytes));
        user.ReinitUserSubData();
        return user;
    }

    /// <summary>
    /// The user's id, name, attributes, roles, items, variables and line-ups as bytes. With BattleOnly=1, the items are
    /// only those in the user's own slots, and the variables only those of these slots.
    /// </summary>
    public static byte[] SerializeGameUser(GameUser guser, FunctionParamSet? fps)
    {
        bool battle = (fps?.GetI("BattleOnly", 0) ?? 0) != 0;
        var record = new Entity.User { Id = guser.GetID(), Name = guser.src?.Name ?? ByteString.Empty };
        for (int i = 0; i < guser.mAttr.Count; i++)
            record.Attr.Add(guser.mAttr.At(i).src);
        for (int i = 0; i < guser.lstRoles.Count; i++)
            record.Role.Add(Pack(guser.lstRoles.At(i)!));

        if (battle)
            foreach (var item in guser.GetAllEquipItems())
                record.Item.Add(Pack(item));
        else
            for (int i = 0; i < guser.mPackage.Count; i++)
                record.Item.Add(Pack(guser.mPackage.At(i)!));

        var variables = battle
            ? guser.mVar.GetVarListByItemFieldRange(1, VARIABLE_SEGMENT_SIZE - 1)
            : guser.mVar.GetAllVars();
        foreach (var variable in variables)
            record.Variable.Add(variable.src);
        for (int i = 0; i < guser.mHeroSkillAssignMgr.Count; i++)
            record.Evt.Add(guser.mHeroSkillAssignMgr.At(i)!.src);
        return record.ToByteArray();
    }

    static Entity.Role Pack(GameRole role)
    {
        var record = role.src.Clone();
        for (int i = 0; i < role.mAttr.Count; i++)
            record.Attr.Add(role.mAttr.At(i).src);
        record.Variable.Clear();
        for (int i = 0; i < role.mVar.Count; i++)
            record.Variable.Add(role.mVar.At(i).src);
        return record;
    }

    static Entity.Item Pack(Item item)
    {
        var record = item.src.Clone();
        record.Attr.Clear();
        foreach (var attr in item.GetAllAttr())
            record.Attr.Add(attr.src);
        return record;
    }

    /// <summary>For trials: a new user who has only this role.</summary>
    public static GameUser NewGameUserWithOneRole(int cls)
    {
        var user = new GameUser(new Entity.User { Id = 1 });
        var role = NewGameRoleByCls(cls);
        role.src.Id = cls;
        role.mParentUser = user;
        user.lstRoles.AddUpdate(role, false);
        user.AutoSelectCurRole();
        user.mAttr.AddUpdate(GameAttr.CreateTempAttr(ATTR_TOTAL, 0), false, 0);
        return user;
    }
}
