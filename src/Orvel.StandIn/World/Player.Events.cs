namespace Orvel.StandIn;

sealed partial class Player
{
    /// <summary>Carries out one request and gives its result code.</summary>
    public int Do(Entity.Event evt)
    {
        switch (evt.Idx)
        {
            case EVENT_VARIABLE_SET:
                return SetFromClient(evt);
            case EVENT_SCENE_ENTER:
                return Enter(evt);
            case EVENT_SCENE_AUTO:
                return Pass(evt);
            case EVENT_QUEST_PROG_C_SET or EVENT_QUEST_PROG_C_INC:
                return Claim(evt);
            case EVENT_ROLE_TEAM:
                return SetTeam(evt);
            case EVENT_ITEM_ARM:
                return Arm(evt, Record.Item.FirstOrDefault(item => item.Id == evt.Arg64));
            case EVENT_ITEM_UNARM:
                return Arm(evt, null);
            case EVENT_ITEM_LOCK:
                return Lock(evt, OBJECT_STATUS_LOCKED);
            case EVENT_ITEM_UNLOCK:
                return Lock(evt, OBJECT_STATUS_NONE);
            case EVENT_ITEM_BUY:
                return Buy(evt);
            case EVENT_VARIABLE_BUY:
                return BuyVariable(evt);
            case EVENT_ITEM_USE:
                return Use(evt);
            case EVENT_ITEM_UPGRADE:
                return Upgrade(evt);
            case EVENT_USER_NAME:
                return Rename(evt);
            case EVENT_CHAT:
                return Chat(evt);
            case EVENT_BUDDY_ADD or EVENT_BUDDY_ACCEPT or EVENT_BUDDY_REFUSE or EVENT_BUDDY_DEL or EVENT_BUDDY_BLOCK:
                return Befriend(evt);
            case EVENT_BUDDY_LIST:
                TellRelations();
                return RC_OK;
            default:
                return RC_OK;
        }
    }

    int SetFromClient(Entity.Event evt)
    {
        if (evt.ArgA is > VARIABLE_SECTOR_LEVEL and < VARIABLE_SECTOR_LEVEL + VARIABLE_SECTOR_SIZE)
        {
            SetStars(evt.ArgA - VARIABLE_SECTOR_LEVEL, evt.ArgB, evt.Idx);
            return RC_OK;
        }
        var owner = evt.Pid == 0 ? Id : evt.Pid;
        var variables = VariablesOf(owner);
        if (variables == null)
            return RC_VARIABLE_INVALID_OPERATION;

        SetVariable(variables, owner, evt.ArgA, evt.ArgB, evt.Arg64, evt.ArgStr, evt.Idx);
        return RC_OK;
    }

    /// <summary>Keeps a line-up; there is one for each category and place.</summary>
    int SetTeam(Entity.Event evt)
    {
        var old = Record.Evt.FirstOrDefault(other =>
            other.Idx == evt.Idx && other.ArgA == evt.ArgA && other.ArgB == evt.ArgB
        );
        var team = evt.Clone();
        (team.Id, team.Pid, team.Stamp) = (old?.Id ?? world.NewId(), Id, Now);
        if (old != null)
            Record.Evt.Remove(old);
        Record.Evt.Add(team);
        Push(evt.Idx, OBJECT_EVENT, team);
        return RC_OK;
    }

    int Rename(Entity.Event evt)
    {
        var name = ByteString.CopyFromUtf8(evt.ArgStr.Trim());
        if (name.IsEmpty)
            return RC_COMMON_INVALID_WORD;
        if (world.Everyone.Any(other => other != this && other.Record.Name == name))
            return RC_USER_NAME_USED;

        Record.Name = name;
        SetVariable(Record.Variable, Id, VARIABLE_USER_NAME, 0, 0, name.ToStringUtf8(), evt.Idx);
        return RC_OK;
    }
}
