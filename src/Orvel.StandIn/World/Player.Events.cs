using System.Reflection;

namespace Orvel.StandIn;

sealed partial class Player
{
    /// <summary>The methods with a <see cref="CarriesOutAttribute"/> by event. Two for one event fail here.</summary>
    static readonly Dictionary<int, Func<Player, Entity.Event, int>> handlers = (
        from method in typeof(Player).GetMethods(BindingFlags.Instance | BindingFlags.NonPublic)
        from idx in method.GetCustomAttribute<CarriesOutAttribute>()?.Events ?? []
        select (idx, method.CreateDelegate<Func<Player, Entity.Event, int>>())
    ).ToDictionary();

    /// <summary>Carries out one request and gives its result code; an event without a handler is refused.</summary>
    public int Do(Entity.Event evt) =>
        handlers.TryGetValue(evt.Idx, out var handler) ? handler(this, evt) : RC_COMMON_INVALID_EVENT;

    [CarriesOut(EVENT_VARIABLE_SET)]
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

    [CarriesOut(EVENT_USER_NAME)]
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
