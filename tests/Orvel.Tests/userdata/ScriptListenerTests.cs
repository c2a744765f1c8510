/*
 * Runs Lua against the player's data from both sides: as a listener told of changes, and as a
 * reader of what was loaded. The listening tests register one Lua-made object, push entities or
 * call the managers directly, and then read back the global string heard, where the object wrote
 * the names it was called by. That global is the state shared between a test and its scripts, so
 * Ear() has to run before anything that should be recorded. The last test goes the other way, as a
 * script builds the record and loads it.
 */
namespace Orvel.Tests;

/// <summary>What scripts hear of the player's data, and how they read it.</summary>
public class ScriptListenerTests : KnownUser
{
    /// <summary>A script that writes down the names of the members which are called.</summary>
    static ScriptObject Ear()
    {
        // The __index function answers whatever name is asked for with a function that appends
        // that name, so the string shows which name each manager really used. Running this also
        // empties heard, and it defines the table that the wrapper below is made from.
        Lua(
            """
            heard = ''
            local members = setmetatable({}, {__index = function(_, name) return function(self, ev) heard = heard .. name .. ' ' end end})
            Ear = { new = function() return { mt = members } end }
            """
        );
        return new("Ear");
    }

    [Fact]
    public void Each_list_calls_scripts_by_a_name_of_its_own()
    {
        // The quest pushed further down has Idx 1, the same as this row.
        QuestConfMgr.Instance.mQuestBaseConf = new() { Item = { new QuestBaseRow { Idx = 1 } } };
        ScriptObject ear = Ear();
        // The hero comes before the listeners are added: lstRoles.At(0) needs him, and his own
        // arrival stays out of heard.
        Push(
            new Entity.Role
            {
                Id = 20,
                Pid = 7,
                Cls = 105,
            }
        );
        self.AddLuaListener(ear, null);
        self.mVar.AddLuaListener(ear, null);
        self.mAttr.AddLuaListener(ear, null);
        self.mPackage.AddLuaListener(ear, null);
        self.lstRoles.AddLuaListener(ear, null);
        self.lstRoles.At(0)!.AddLuaListener(ear, null);
        self.mUserEventMgr.AddLuaListener(ear, null);
        self.mHeroSkillAssignMgr.AddLuaListener(ear, null);
        self.mQuestMgr.AddLuaListener(ear, null);
        self.mFriendManager.AddLuaListener(ear, null);
        self.mMailManager.AddLuaListener(ear, null);
        ChatMgr.Instance.AddLuaListener(ear, null);

        // The order here decides the order of the expected names. The variable with Pid 20 belongs
        // to the hero and not to the player, which is how the hero's own list gets a call.
        Push(
            new Entity.Variable
            {
                Pid = 7,
                Idx = VARIABLE_USER_ROLE_CURRENT,
                Val64 = 20,
            },
            new Entity.Attr { Pid = 7 },
            new Entity.Item
            {
                Id = 1,
                Pid = 7,
                Idx = Gold,
                Num = 1,
            },
            new Entity.Role { Id = 21, Pid = 7 },
            new Entity.Variable
            {
                Pid = 20,
                Idx = VARIABLE_SEGMENT_ITEM_ARMED + 1,
                Val64 = 1,
            },
            new Entity.Event { Pid = 7 },
            new Entity.Event { Pid = 7, Idx = EVENT_ROLE_TEAM },
            new Entity.Quest { Pid = 7, Idx = 1 }
        );
        self.mQuestMgr.DoUpdate();
        self.mFriendManager.AddUpdateFriend(
            new()
            {
                evt = new() { Pid = 7, Arg64 = 8 },
            },
            true
        );
        self.mMailManager.AddUpdateMail(new(new() { ArgStr = "{}" }), true);
        SetEventNotifier.NotifySetEvent(
            new()
            {
                Event = new() { Idx = EVENT_CHAT, Oper = 1 },
            }
        );
        // The whole string is compared, so an extra, missing or reordered call fails. It ends in a
        // space because one is written after every name.
        Assert.Equal(
            "OnUserUpdate OnVarUpdate OnAttrUpdate OnPackageEvent OnRoleListEvent OnRoleEvent OnTreeNodeUpdate OnUserEventUpdate OnHeroAssignUpdate OnQuestUpdate "
                + "OnFriendUpdate OnMailUpdate OnChatUpdate ",
            Lua("return heard")
        );
    }

    [Fact]
    public void A_script_that_was_added_twice_hears_nothing_once_it_is_removed()
    {
        ScriptObject ear = Ear();
        self.mVar.AddLuaListener(ear, null);
        self.mVar.AddLuaListener(ear, null);
        // One removal has to undo both additions; if a second entry were left, the push below
        // would put OnVarUpdate into heard.
        self.mVar.RemoveLuaListener(ear, null);
        Push(new Entity.Variable { Pid = 7, Idx = 11 });
        Assert.Equal("", Lua("return heard"));
    }

    [Fact]
    public void Scripts_load_the_player_and_read_his_things()
    {
        Lua(
            """
            local record = entity.User.new()
            record.id = 7
            local coins = entity.Item.new()
            coins.id, coins.idx, coins.num = 1, 501001, 90
            record.item:Add(coins)
            UserSelf.Cur:SetUser(record)
            """
        );
        // The item count comes from the bag, while the 3 kinds are rows of the item table, walked
        // with each(). At(0) counts from zero, as in C#.
        Assert.Equal(
            "coins x 90 of 1, 3 kinds",
            Lua(
                """
                local bag = UserSelf.Cur.mPackage
                local item = bag:At(0)
                local kinds = 0
                for idx, row in each(ItemBaseConf.Instance:GetAllItemPro()) do kinds = kinds + 1 end
                return item.pro.name .. ' x ' .. item.num .. ' of ' .. bag.Count .. ', ' .. kinds .. ' kinds'
                """
            )
        );
    }
}
