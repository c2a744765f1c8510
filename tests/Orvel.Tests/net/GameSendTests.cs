/*
 * Checks which events the GameSend calls produce, without a network. The constructor gives the
 * client a session manager, where sent packets stay queued because nothing answers them, and Sent
 * takes the events out and empties the queue. One test runs a table of calls with their expected
 * events; the others cover local updates, a missing client and quest claims. Events are compared
 * by value, so a field that is filled in without being expected also fails.
 */
namespace Orvel.Tests;

public class GameSendTests : CleanState
{
    /// <summary>
    /// Id and Idx or Cls differ in all three objects, so an event that carries the wrong one of
    /// them can't match by chance.
    /// </summary>
    readonly GameRole role = new(new() { Id = 11, Cls = 105 });
    readonly Item item = new(new() { Id = 21, Idx = 10501 });
    readonly Item other = new(new() { Id = 22, Idx = 30004 });

    public GameSendTests()
    {
        // Needed for sending variables: with mClient at null nothing is queued, as a test below
        // shows.
        GameContext.mClient = new Client();
        GameContext.mNetPackSessionMgr = new NetworkPackSessionMgr();
        // This id returns as sid=7 in the chat texts.
        UserSelf.Cur!.src = new() { Id = 7 };
        // Makes 1001 the one scene with a known category; scene 5 is left out to show what happens
        // without a row.
        SceneConfMgr.Instance.mSceneBaseConf = new()
        {
            Item =
            {
                new SceneBaseRow { Idx = 1001, Cate = 1 },
            },
        };
    }

    /// <summary>
    /// Returns the queued events in sending order and clears the queue, so consecutive calls do not
    /// see each other's events. ToArray has to run before Clear, since the query is lazy and would
    /// otherwise read an emptied list.
    /// </summary>
    static Entity.Event[] Sent()
    {
        var sessions = GameContext.mNetPackSessionMgr!;
        var events = Enumerable.Range(0, sessions.Count).Select(i => sessions.At(i).packsend.Event).ToArray();
        sessions.Clear();
        return events;
    }

    [Fact]
    public void Each_call_sends_the_events_for_it()
    {
        // An empty parameter set, without the SyncLocal switch that would also change the variable
        // on the client.
        var silent = new FunctionParamSet();
        // The calls are stored as lambdas and run later in the loop, so building the table sends
        // nothing. An empty array means that the call must stay silent, as with a null item.
        var cases = new (Action Do, Entity.Event[] Events)[]
        {
            (
                () => GameSend.SendEvent2WithTag(5, 1, 2, 3),
                [
                    new()
                    {
                        Idx = 5,
                        ArgA = 1,
                        ArgB = 2,
                        Tag = 3,
                    },
                ]
            ),
            (
                () => GameSend.SendVariableString(1500, 1, 2, "x"),
                [
                    new()
                    {
                        // The two numbers travel apart: the first goes to ArgB, the second to the
                        // 64-bit field, and the text to ArgStr.
                        Idx = EVENT_VARIABLE_SET,
                        ArgA = 1500,
                        ArgB = 1,
                        Arg64 = 2,
                        ArgStr = "x",
                    },
                ]
            ),
            (() => GameSend.SendArmItem(null, 1), []),
            (
                () => GameSend.SendRoleArmItem(role, item, 1),
                [
                    new()
                    {
                        // Arming names the item twice, by Idx 10501 in ArgB and by Id 21 in Arg64,
                        // and Pid holds the role that gets it.
                        Idx = EVENT_ITEM_ARM,
                        ArgA = 1,
                        ArgB = 10501,
                        Arg64 = 21,
                        Pid = 11,
                    },
                ]
            ),
            (
                () => GameSend.SendRoleUnarmItemByField(role, 1),
                [
                    new()
                    {
                        // The field number is enough to unarm, so the item fields keep their
                        // defaults.
                        Idx = EVENT_ITEM_UNARM,
                        ArgA = 1,
                        Pid = 11,
                    },
                ]
            ),
            (
                () => GameSend.SendItemUpgrade(21, 9, 1),
                [
                    new()
                    {
                        // The item id comes first in the call but goes to Arg64, leaving ArgA and
                        // ArgB for the other two arguments in order.
                        Idx = EVENT_ITEM_UPGRADE,
                        ArgA = 9,
                        ArgB = 1,
                        Arg64 = 21,
                    },
                ]
            ),
            (
                () => GameSend.SendRoleAssignField(role, 101, silent),
                [
                    new()
                    {
                        // The field number is added to the start of the armed segment, and the
                        // variable then holds the role: its Cls in ArgB and its Id in Arg64.
                        Idx = EVENT_VARIABLE_SET,
                        ArgA = VARIABLE_SEGMENT_ITEM_ARMED + 101,
                        ArgB = 105,
                        Arg64 = 11,
                    },
                ]
            ),
            (
                () => GameSend.SendItemAssignToItemField(null, other, 2, false),
                [
                    new()
                    {
                        // Pid is the item that owns the field, here 22. The assigned item is null,
                        // so ArgB and Arg64 stay 0 and the field is emptied.
                        Idx = EVENT_VARIABLE_SET,
                        ArgA = VARIABLE_SEGMENT_ITEM_ARMED + 2,
                        Pid = 22,
                    },
                ]
            ),
            (
                () => GameSend.ReqChangeScene(1001, new("Multi=3;Line=8")),
                [
                    new()
                    {
                        // A scene change takes two events, the multiplier first and the entry
                        // after it. ArgA of the multiplier is the category of the scene, 1 for
                        // 1001. The next case has neither a scene row nor parameters: the category
                        // falls to 0, the multiplier to 1 and the line to 0.
                        Idx = EVENT_SCENE_MUL,
                        ArgA = 1,
                        ArgB = 3,
                    },
                    new()
                    {
                        Idx = EVENT_SCENE_ENTER,
                        ArgA = 1001,
                        Arg64 = 8,
                    },
                ]
            ),
            (
                () => GameSend.ReqChangeScene(5, null),
                [new() { Idx = EVENT_SCENE_MUL, ArgB = 1 }, new() { Idx = EVENT_SCENE_ENTER, ArgA = 5 }]
            ),
            (
                () => GameSend.SendChatPub("a;b=c"),
                [
                    new()
                    {
                        // The fields in ArgStr are joined with semicolons. This call passes the
                        // text on unchanged, and the sender's id and level follow it.
                        Idx = EVENT_CHAT,
                        ArgA = 1,
                        ArgB = 1,
                        ArgStr = "text=a;b=c;sid=7;slvl=1",
                    },
                ]
            ),
            (
                () => GameSend.SendChatWFuncs("a;b"),
                [
                    new()
                    {
                        // Here the semicolon in the text becomes its full-width form, so it can't
                        // be taken for the end of the text field. Input that begins with a slash,
                        // as in the next case, is not sent as chat.
                        Idx = EVENT_CHAT,
                        ArgA = 1,
                        ArgB = 1,
                        ArgStr = "text=a；b;sid=7;slvl=1",
                    },
                ]
            ),
            (() => GameSend.SendChatWFuncs("/addlevel"), []),
            (
                () => GameSend.SendChatWithEmoji(5, 1, 4, 0),
                [
                    new()
                    {
                        // Only the emoji number enters the text; the arguments 4 and 0 leave no
                        // trace in this event.
                        Idx = EVENT_CHAT,
                        ArgA = 1,
                        ArgB = 1,
                        ArgStr = "emoji=5;sid=7;slvl=1",
                    },
                ]
            ),
            (
                () => GameSend.SendChatInvite(8, "come", 3, 1, 1001),
                [
                    new()
                    {
                        // An invitation goes to one user, whose id 8 is in Arg64, with ArgA 2
                        // where public chat has 1. Team, scene category and scene precede the free
                        // text, which comes last.
                        Idx = EVENT_CHAT,
                        ArgA = 2,
                        ArgB = 3,
                        Arg64 = 8,
                        ArgStr = "sid=7;slvl=1;tid=3;tscenecate=1;tscene=1001;text=come",
                    },
                ]
            ),
            (
                () => GameSend.SendGetTeamMember(3),
                [
                    new()
                    {
                        Idx = EVENT_CONTAINER_MEMBERS,
                        ArgA = OBJECT_USER,
                        Arg64 = 3,
                    },
                ]
            ),
        };
        // Each case starts from an empty queue because Sent clears it. A failing assertion ends
        // the loop, so the cases after it are not run.
        foreach (var (act, events) in cases)
        {
            act();
            Assert.Equal(events, Sent());
        }
    }

    [Fact]
    public void A_variable_can_be_changed_at_once_without_waiting_for_the_server()
    {
        // SyncLocal=1 writes the variable on the client as well. No server answers in this class,
        // so the 11 read back can only come from that local write.
        GameSend.SendRoleAssignField(role, 101, new("SyncLocal=1"));
        Assert.Equal(11, UserFunc.GetVariableNum64(VARIABLE_SEGMENT_ITEM_ARMED + 101, 0));
        GameSend.SendVariableStringAndUpdate(1500, 1, 2, "x");
        Assert.Equal("x", UserFunc.GetVariableString(1500));
    }

    [Fact]
    public void Without_a_client_no_variable_is_sent()
    {
        GameContext.mClient = null;
        GameSend.SendVariableAndUpdate(1500, 9);
        Assert.Empty(Sent());
    }

    /// <summary>
    /// A claim is sent just for a step that has a reward and has been reached. Rewards exist for
    /// steps 1 and 3; the quest has reached 3 and is claimed up to 1.
    /// </summary>
    [Fact]
    public void Quests_are_claimed_step_by_step()
    {
        ItemGroupConf.Instance.SetGroupConf(
            new()
            {
                Item =
                {
                    new ItemGroupRow
                    {
                        Evt = EVENT_QUEST_PROG_C_SET,
                        ArgA = 5,
                        ArgB = 1,
                    },
                    new ItemGroupRow
                    {
                        Evt = EVENT_QUEST_PROG_C_SET,
                        ArgA = 5,
                        ArgB = 3,
                    },
                },
            }
        );
        var quest = new GameQuest(
            new()
            {
                Idx = 5,
                ProgS = 3,
                ProgC = 1,
            },
            new()
        );
        // Both calls skip step 2, which has no reward, and aim at 3. They differ in the event:
        // SendQuest sets the claimed step, while SendQuestToMax uses the INC event.
        GameSend.SendQuest(quest);
        GameSend.SendQuestToMax(quest, 1);
        Assert.Equal(
            [
                new()
                {
                    Idx = EVENT_QUEST_PROG_C_SET,
                    ArgA = 5,
                    ArgB = 3,
                },
                new()
                {
                    Idx = EVENT_QUEST_PROG_C_INC,
                    ArgA = 5,
                    ArgB = 3,
                },
            ],
            Sent()
        );

        // With progress at 2 the next reward, at step 3, is out of reach and step 1 is already
        // claimed, so nothing is left to send.
        quest.src.ProgS = 2;
        GameSend.SendQuestToMax(quest, 1);
        GameSend.SendQuest(new GameQuest(new() { Idx = 6 }, new())); // has no reward
        Assert.Empty(Sent());
    }
}
