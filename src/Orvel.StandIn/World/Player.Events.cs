using System.Reflection;

namespace Orvel.StandIn;

sealed partial class Player
{
    const int LongestMark = 64;
    const int LongestName = 12;

    /// <summary>
    /// The methods with a <see cref="CarriesOutAttribute"/>, by event. ToDictionary throws if two methods name the same
    /// event.
    /// </summary>
    static readonly Dictionary<int, Func<Player, Entity.Event, int>> handlers = (
        from method in typeof(Player).GetMethods(BindingFlags.Instance | BindingFlags.NonPublic)
        from idx in method.GetCustomAttribute<CarriesOutAttribute>()?.Events ?? []
        select (idx, method.CreateDelegate<Func<Player, Entity.Event, int>>())
    ).ToDictionary();

    /// <summary>
    /// Carries out a request, or returns the old answer if its mark shows that this was done before. An event without a
    /// handler is refused.
    /// </summary>
    public SetEventRes Answer(Entity.Event evt)
    {
        string mark = evt.Etag;
        if (mark.Length > LongestMark)
            return new SetEventRes { Code = RC_COMMON_INVALID_REQUEST, Event = evt };

        if (Answered.Find(mark) is { } known)
        {
            if (known is { Code: RC_OK, Event.Idx: EVENT_SCENE_ENTER })
                RepeatSceneOrder(known.Event);
            return known;
        }

        // Handlers keep and pass on copies of the event, and the mark is nobody else's business.
        evt.Etag = "";
        int code = handlers.TryGetValue(evt.Idx, out var handler) ? handler(this, evt) : RC_COMMON_INVALID_EVENT;
        evt.Etag = mark;

        var answer = new SetEventRes { Code = code, Event = evt };
        Answered.Add(answer);
        world.Changed();
        return answer;
    }

    /// <summary>
    /// Sends the client into the stage again. The player has paid for it, and the first order may have been lost with
    /// the answer.
    /// </summary>
    void RepeatSceneOrder(Entity.Event entry) =>
        SetVariable(Record.Variable, Id, VARIABLE_USER_SCENE, entry.ArgA, world.NewId(), "", entry.Idx);

    [CarriesOut(EVENT_VARIABLE_SET)]
    int SetFromClient(Entity.Event evt)
    {
        if (evt.ArgA is > VARIABLE_SECTOR_LEVEL and < VARIABLE_SECTOR_LEVEL + VARIABLE_SECTOR_SIZE)
        {
            SetStars(evt.ArgA - VARIABLE_SECTOR_LEVEL, evt.ArgB, evt.Idx);
            return RC_OK;
        }
        long owner = evt.Pid == 0 ? Id : evt.Pid;
        var variables = VariablesOf(owner);
        if (variables == null)
            return RC_VARIABLE_INVALID_OPERATION;

        SetVariable(variables, owner, evt.ArgA, evt.ArgB, evt.Arg64, evt.ArgStr, evt.Idx);
        return RC_OK;
    }

    [CarriesOut(EVENT_USER_NAME)]
    int Rename(Entity.Event evt)
    {
        string wanted = evt.ArgStr.Trim();
        var name = ByteString.CopyFromUtf8(wanted);

        // Other characters are refused, since some have a meaning in tags, parameter texts and formats.
        bool isPlain = wanted.All(letter => char.IsLetterOrDigit(letter) || letter is ' ' or '_' or '-');
        if (wanted.Length is 0 or > LongestName || !isPlain || wanted is SystemName or "System")
            return RC_COMMON_INVALID_WORD;
        if (world.Everyone.Any(other => other != this && other.Record.Name == name))
            return RC_USER_NAME_USED;

        Record.Name = name;
        SetVariable(Record.Variable, Id, VARIABLE_USER_NAME, 0, 0, name.ToStringUtf8(), evt.Idx);
        return RC_OK;
    }
}
