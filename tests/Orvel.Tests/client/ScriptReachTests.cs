using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;
using Google.Protobuf;
using Vorn.Lua;

namespace Orvel.Tests;

/// <summary>Walks all that scripts can see: could a script fill each parameter, and read each result?</summary>
public class ScriptReachTests : ContentState
{
    const string Literals = """
        return 1, true, 'a', print, {}, Node, Vector2.new(), Vector3.new(), Vector4.new(), Quaternion.new(),
          Color.new(), Rect.new()
        """;

    static LuaHost Host => ScriptMgr.Instance.env;

    readonly object?[] literals;

    /// <summary>The types of the objects that scripts can make, or that the client hands them.</summary>
    readonly HashSet<Type> obtainable = [];
    readonly Dictionary<Type, bool> verdicts = [];

    public ScriptReachTests() => literals = Host.Run(Literals, "literals");

    [Fact]
    public void A_script_can_supply_every_parameter_that_it_sees()
    {
        var members = LuaTypes.All.SelectMany(LuaTypes.MembersOf).Distinct().ToList();
        foreach (var type in members.SelectMany(Results))
            Obtain(type);
        // Node.Get and Node.Add take a class.
        foreach (var type in LuaTypes.All.Where(type => type.IsSubclassOf(typeof(Component))))
            Obtain(type);

        var closed = members
            .OfType<MethodBase>()
            .Where(method => method.DeclaringType!.Assembly != typeof(object).Assembly && !IsWireCode(method))
            .SelectMany(method => method.GetParameters())
            .Where(parameter => !parameter.IsOut && !parameter.IsOptional && !CanSupply(parameter.ParameterType))
            .Select(p => $"{p.Member.DeclaringType}.{p.Member.Name}: {p.ParameterType} {p.Name}")
            .ToList();

        Assert.True(members.Count > 10_000, $"only {members.Count} members were walked");
        Assert.True(closed.Count == 0, string.Join('\n', closed));
        Assert.False(CanSupply(typeof(List<ScriptReachTests>)));
        Assert.DoesNotContain(LuaTypes.All, static type => type.IsByRefLike); // Lua could never hold one
    }

    [Fact]
    public void A_script_can_read_what_it_gets()
    {
        var closed =
            from member in LuaTypes.All.SelectMany(LuaTypes.MembersOf).Distinct()
            from type in Results(member).SelectMany(WithParts)
            where type.Namespace is "Vorn" or "Orvel" or "System.Numerics" && !CanRead(type)
            select $"{member.DeclaringType}.{member.Name}: {type}";
        Assert.True(!closed.Any(), string.Join('\n', closed));
    }

    static bool CanRead(Type type) =>
        type.IsByRef
        || type.IsInterface
        || IsDelegate(type)
        || type == typeof(EngineObject) // scripts see its actual class, such as a texture
        || type == typeof(HttpCall) // scripts read the same from WWWNotifier's request
        || type == typeof(Wait) // for the engine, which runs the routine
        || LuaTypes.MembersOf(type).Any();

    /// <summary>What the schema's compiler adds to every message.</summary>
    static bool IsWireCode(MethodBase method) =>
        method.GetParameters() is [{ ParameterType: var type }]
        && (type == typeof(CodedInputStream) || type == typeof(CodedOutputStream));

    static IEnumerable<Type> Results(MemberInfo member) =>
        member switch
        {
            FieldInfo field => [field.FieldType],
            PropertyInfo property => [property.PropertyType],
            ConstructorInfo constructor => [constructor.DeclaringType!],
            MethodInfo method =>
            [
                method.ReturnType,
                .. method.GetParameters().Select(p => p.ParameterType).Where(type => type.IsByRef || IsDelegate(type)),
            ],
            _ => [],
        };

    static bool IsDelegate(Type type) => type.IsSubclassOf(typeof(Delegate));

    void Obtain(Type type) => obtainable.UnionWith(WithParts(type));

    /// <summary>The type, and the types of a collection's elements or a callback's arguments.</summary>
    static IEnumerable<Type> WithParts(Type type)
    {
        IEnumerable<Type> parts = type.HasElementType ? [type.GetElementType()!] : type.GenericTypeArguments;
        return parts.SelectMany(WithParts).Prepend(type);
    }

    bool CanSupply(Type type)
    {
        if (type.IsByRef)
            type = type.GetElementType()!;
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(ReadOnlySpan<>))
            type = type.GenericTypeArguments[0].MakeArrayType();
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (!verdicts.TryGetValue(type, out bool can))
            verdicts[type] = can = obtainable.Any(type.IsAssignableFrom) || TakesALiteral(type);
        return can;
    }

    /// <summary>
    /// Whether the binder converts one of <see cref="literals"/> to the type. An empty table would do for any
    /// collection, so scripts must be able to supply the elements, too.
    /// </summary>
    bool TakesALiteral(Type type)
    {
        Type[] elements = type.IsArray ? [type.GetElementType()!] : type.GenericTypeArguments;
        if (typeof(IEnumerable).IsAssignableFrom(type) && !elements.All(CanSupply))
            return false;

        if (typeof(ITuple).IsAssignableFrom(type))
            return elements.All(CanSupply);

        return literals.Any(literal => Record.Exception(() => Host.Fit(literal, type)) == null);
    }

    [Fact]
    public void A_node_stands_for_its_component_and_a_component_for_its_node()
    {
        Lua(
            """
            local bare = Node.new('bare')
            Node.new('row', bare):Add(UIGuideFocus).sTag = 'buy'
            found = ScriptInterface.GuideMgr.FindGuideFocusInChildren(bare, 'buy')
            Node.new('child', found)
            """
        );
        Assert.Empty(log.Errors);
        Assert.Equal("child", Lua("return found.Node:Find('child').Name"));
    }
}
