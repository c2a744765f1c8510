/*
 * Prepares a client with user 7 and a small item table before each test, and plays the server's
 * part in both directions. Push wraps records in a GetAnyRes and passes it to
 * DataTreeNodeUtils.OnRecvGetAny. In the other direction, Sent reads the requests gathered in the
 * session manager and empties it. A test typically pushes, then looks at self, at its listeners or
 * at Sent. The other helpers run Lua and build items and price rows.
 */
using Google.Protobuf;

namespace Orvel.Tests;

/// <summary>A client whose player, number 7, has no record yet; pushes and requests without a server.</summary>
public abstract class KnownUser : CleanState
{
    /// <summary>
    /// The constructor gives each of these a row; another idx has none unless a test sets it.
    /// </summary>
    protected const int Gold = ITEM_GOLD;
    protected const int Sword = 10501;
    protected const int Potion = 20001;
    protected readonly UserSelf self;

    protected KnownUser()
    {
        GameContext.mClient = new Client();
        GameContext.mNetPackSessionMgr = new NetworkPackSessionMgr();
        self = UserSelf.Cur!;
        // The record holds an id and nothing else, so heroes and items have to come from what a
        // test pushes or adds.
        self.src = new() { Id = 7 };
        // The rows differ in what the tests rely on: gold sets no MaxStack and piles up, the
        // sword's MaxStack of 1 keeps copies apart, and the potion's type makes the client use it
        // on arrival.
        ItemBaseConf.Instance.SetConf(
            new()
            {
                Item =
                {
                    new ItemBaseRow
                    {
                        Idx = Gold,
                        Name = "coins",
                        Type = ITEM_CLASS_NUMERICAL,
                    },
                    new ItemBaseRow
                    {
                        Idx = Sword,
                        Name = "sword",
                        Type = ITEM_CLASS_EQUIP,
                        Subclass = 11,
                        Cls = 105,
                        MaxStack = 1,
                        Quality = 3,
                    },
                    new ItemBaseRow
                    {
                        Idx = Potion,
                        Name = "potion",
                        Type = ITEM_CLASS_USABLE_AUTO_CLIENT,
                        Subclass = 71,
                        Quality = 1,
                    },
                },
            }
        );
    }

    /// <summary>Pushes records as the server does; a string stands for bytes that are no record.</summary>
    protected static void Push(long uid, long pid, params object[] records)
    {
        // Evt and Tag are fixed so that tests can recognise them in the events that a push causes.
        var res = new GetAnyRes
        {
            Uid = uid,
            Pid = pid,
            Evt = 55,
            Tag = 2,
        };
        // The type number follows from the record's class. A string is sent as a variable, so its
        // bytes reach the parser for variables and fail there. A message of another class goes out
        // as type 0, and an object that is neither message nor string throws at the cast.
        foreach (object record in records)
            res.Item.Add(
                new Entity.Any
                {
                    Type = record switch
                    {
                        Entity.User => OBJECT_USER,
                        Entity.Role => OBJECT_ROLE,
                        Entity.Item => OBJECT_ITEM,
                        Entity.Variable or string => OBJECT_VARIABLE,
                        Entity.Event => OBJECT_EVENT,
                        Entity.Quest => OBJECT_QUEST,
                        Entity.Attr => OBJECT_ATTR,
                        Entity.Config => OBJECT_CONFIG,
                        _ => 0,
                    },
                    Data = record is IMessage message
                        ? message.ToByteString()
                        : ByteString.CopyFromUtf8((string)record),
                }
            );
        DataTreeNodeUtils.OnRecvGetAny(res);
    }

    /// <summary>
    /// A call that begins with two numbers binds to the overload above; one with records alone
    /// comes here and is addressed to user 7.
    /// </summary>
    protected static void Push(params object[] records) => Push(7, 0, records);

    /// <summary>What the client has asked the server since the last look.</summary>
    protected static Entity.Event[] Sent()
    {
        // Reading empties the list, so each request is returned once. Call this after a set-up
        // step to keep its requests out of a later assertion.
        var sessions = GameContext.mNetPackSessionMgr!;
        var events = Enumerable.Range(0, sessions.Count).Select(i => sessions.At(i).packsend.Event).ToArray();
        sessions.Clear();
        return events;
    }

    protected static object? Lua(string source)
    {
        // A script that fails ends the test here. Lua integers come back as long, which is why
        // callers compare with values such as 2L.
        Assert.True(ScriptMgr.Instance.ScriptDoString(source, out object? result));
        return result;
    }

    /// <summary>
    /// Pid stays 0, so a test that pushes the record of such an item has to set the owner first.
    /// </summary>
    protected static Item NewItem(long id, int idx, long num = 1) =>
        Item.ParsePB(
            new()
            {
                Id = id,
                Idx = idx,
                Num = num,
            }
        )!;

    /// <summary>The price of a purchase that this counter limits, after this many purchases on the same day.</summary>
    protected static VariableBaseRow Price(int counter, int val, int after) =>
        new()
        {
            Idx = counter,
            VarIdx = -1,
            VarVal = after,
            Val = val,
        };
}
