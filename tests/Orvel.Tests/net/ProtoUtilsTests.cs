/*
 * Checks how ProtoUtils parses JSON and binary messages and how it searches repeated fields,
 * including null, empty and unknown input.
 */
using Google.Protobuf;
using Google.Protobuf.Collections;

namespace Orvel.Tests;

public class ProtoUtilsTests
{
    [Fact]
    public void Json_takes_both_spellings_and_refuses_unknown_fields()
    {
        Assert.Equal(7, ProtoUtils.Event_ParseJson("""{"arg_a":7}""").ArgA);
        // This is 2^53 + 1, which a double cannot hold, so it would come out as another number if
        // the parser went through floating point.
        Assert.Equal(9007199254740993, ProtoUtils.Event_ParseJson("""{"arg64":"9007199254740993"}""").Arg64);
        // The same unknown field is an error for Event_ParseJson but is skipped by ParseReply, so
        // a reply may carry fields that the client does not know.
        Assert.Throws<InvalidProtocolBufferException>(() => ProtoUtils.Event_ParseJson("""{"arg_q":7}"""));
        Assert.Equal(3, ProtoUtils.ParseReply<Entity.Event>("""{"arg_q":7,"idx":3}""").Idx);
        Assert.ThrowsAny<Exception>(() => ProtoUtils.GetAnyRes_ParseJson(""));
        // An empty buffer is a valid message with default values, unlike the empty JSON text
        // above.
        Assert.Equal(new SetEventRes(), ProtoUtils.SetEventRes_ParseBuf([]));
    }

    [Fact]
    public void Searches_go_in_order_and_stop_at_the_first()
    {
        var field = new RepeatedField<Entity.AttrItem>
        {
            new Entity.AttrItem { Type = 1, Val = 5 },
            new Entity.AttrItem { Type = 2, Val = 6 },
            new Entity.AttrItem { Type = 2, Val = 7 },
        };
        // Counts the calls of the predicate: the second item matches, so the third must not be
        // looked at.
        int asked = 0;
        Assert.Same(
            field[1],
            ProtoUtils.RepeatedFind(
                field,
                item =>
                {
                    asked++;
                    return item.Type == 2;
                }
            )
        );
        Assert.Equal(2, asked);
        Assert.Equal([field[1], field[2]], ProtoUtils.RepeatedFindAll(field, item => item.Type == 2));
        Assert.Null(ProtoUtils.RepeatedFind<Entity.AttrItem>(null, _ => true));
        Assert.Empty(ProtoUtils.RepeatedFindAll<Entity.AttrItem>(null, _ => true));
    }
}
