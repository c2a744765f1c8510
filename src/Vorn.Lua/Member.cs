using System.Reflection;

namespace Vorn.Lua;

/// <summary>
/// One name of a class: a value to read and write, a constant, or a method with its overloads. Bound at first use.
/// </summary>
sealed class Member(string name, MemberInfo first)
{
    readonly List<MethodBase> overloads = first is MethodBase method ? [method] : [];
    BoundCall? reader;
    BoundCall? writer;
    BoundCall? call;

    public bool IsConstant => first is FieldInfo { IsLiteral: true };

    /// <summary>The field or property, or all overloads of the method.</summary>
    public IEnumerable<MemberInfo> Declarations => overloads.Count > 0 ? overloads : [first];

    public void PushConstant(LuaHost host, nint l) => Values.Push(host, l, ((FieldInfo)first).GetRawConstantValue());

    public void AddOverload(MethodBase method)
    {
        if (overloads.Count == 0)
            return; // hidden by a field or property of the same name

        // A method that a derived class overrides or hides is skipped: one with the same parameters is there already.
        var types = method.GetParameters().Select(p => p.ParameterType).ToArray();
        if (!overloads.Exists(o => o.GetParameters().Select(p => p.ParameterType).SequenceEqual(types)))
            overloads.Add(method);
    }

    public BoundCall? Reader =>
        reader ??= first switch
        {
            FieldInfo f => MemberBinder.Reader(f, name),
            PropertyInfo { GetMethod.IsPublic: true } p => MemberBinder.Reader(p, name),
            _ => null,
        };

    public BoundCall? Writer =>
        writer ??= first switch
        {
            FieldInfo { IsInitOnly: false, IsLiteral: false } f => MemberBinder.Writer(f, name),
            PropertyInfo { SetMethod.IsPublic: true } p => MemberBinder.Writer(p, name),
            _ => null,
        };

    public BoundCall? Method =>
        call ??= overloads.Count switch
        {
            0 => null,
            1 => MemberBinder.Method(overloads[0], name),
            _ => new Overloads(name, overloads).Call,
        };

    /// <summary>
    /// The type of the value, or of the first overload's result. Null if there is none, and for a constructor.
    /// </summary>
    public Type? Gives =>
        first switch
        {
            FieldInfo f => f.FieldType,
            PropertyInfo p => p.PropertyType,
            MethodInfo m when m.ReturnType != typeof(void) => m.ReturnType,
            _ => null,
        };

    public void Prepare()
    {
        if (IsConstant)
            return;

        _ = Reader;
        _ = Writer;
        _ = Method;
    }
}
