using System.Collections;
using System.Reflection;
using Google.Protobuf;

namespace Vorn.Lua;

/// <summary>What scripts see of a C# class: its members by name, gathered at the first look.</summary>
sealed class ScriptClass
{
    static readonly Dictionary<Type, ScriptClass> byType = [];
    static readonly List<ScriptClass> all = [];

    public readonly Type Type;
    public readonly int Id;
    public readonly string Name;

    /// <summary>Reads an entry of a list or map; null for other classes.</summary>
    public readonly BoundCall? ReadItem;

    /// <summary>Writes an entry of a list or map; null for other classes.</summary>
    public readonly BoundCall? WriteItem;

    /// <summary>Calls a delegate; null for other classes.</summary>
    public readonly BoundCall? Invoke;

    Dictionary<string, Member>? members;
    Dictionary<string, Member>? statics;

    ScriptClass(Type type)
    {
        Type = type;
        Id = all.Count;
        Name = NameOf(type);
        (ReadItem, WriteItem) = CollectionItems.Bind(type, Name);
        if (type.IsSubclassOf(typeof(Delegate)))
            Invoke = MemberBinder.Method(type.GetMethod("Invoke")!, Name, several: true);
        all.Add(this);
    }

    public static ScriptClass At(int id) => all[id];

    public static ScriptClass Of(Type type)
    {
        if (!byType.TryGetValue(type, out var found))
        {
            found = new(type);
            byType[type] = found;
        }
        return found;
    }

    /// <summary>The name for messages, with the element types: "List&lt;Item&gt;".</summary>
    public static string NameOf(Type type)
    {
        if (type.IsArray)
            return NameOf(type.GetElementType()!) + "[]";

        string name = LuaTypes.NameOf(type) ?? PlainName(type);
        return type.IsConstructedGenericType
            ? $"{name}<{string.Join(", ", type.GenericTypeArguments.Select(NameOf))}>"
            : name;
    }

    public static string PlainName(Type type) => type.Name.Split('`')[0];

    /// <summary>
    /// Forgets the classes that scripts don't know. One of them may derive from a class that was just added, and so
    /// have more members now.
    /// </summary>
    public static void ForgetUnknown()
    {
        foreach (var type in byType.Keys.Where(type => LuaTypes.NameOf(type) == null).ToList())
            byType.Remove(type);
    }

    /// <summary>Finds the member with exactly this name, else with one leading underscore more or less.</summary>
    public Member? Find(string name, bool isStatic)
    {
        if (members == null)
            Gather();
        var known = isStatic ? statics! : members!;
        return known.GetValueOrDefault(name)
            ?? (name.StartsWith('_') ? known.GetValueOrDefault(name[1..]) : known.GetValueOrDefault("_" + name));
    }

    /// <summary>All members, the static ones too.</summary>
    public IEnumerable<Member> Members
    {
        get
        {
            if (members == null)
                Gather();
            return members!.Values.Concat(statics!.Values);
        }
    }

    /// <summary>
    /// Binds the members that scripts mention, while the result is enumerated. Returns the types of their values and
    /// results, and those of a collection's entries.
    /// </summary>
    public IEnumerable<Type> Prepare()
    {
        if (members == null)
            Gather();
        foreach (var (name, member) in members!.Concat(statics!))
        {
            if (!ScriptWords.Mentions(name))
                continue;

            member.Prepare();
            if (member.Gives is { } type)
                yield return type;
        }
        if (ReadItem != null)
            foreach (var item in Type.GenericTypeArguments)
                yield return item;
    }

    void Gather()
    {
        members = [];
        statics = [];
        if (Type.IsArray)
        {
            var length = typeof(Array).GetProperty("Length")!;
            members["Length"] = members["Count"] = new Member(Name + ".Length", length);
            return;
        }
        if (Type.IsEnum)
        {
            foreach (var field in Type.GetFields(BindingFlags.Public | BindingFlags.Static))
                statics[field.Name] = new Member(field.Name, field);
            return;
        }
        if (Type.IsSubclassOf(typeof(Delegate)))
            return;

        if (typeof(IMessage).IsAssignableFrom(Type))
            MessageMembers.Add(Type, Name, members);
        Type? nearest = null;
        for (var level = Type; level != null; level = level.BaseType)
        {
            if (!IsOpen(level))
                continue;

            nearest ??= level;
            AddDeclared(level);
        }
        foreach (var kind in nearest?.GetInterfaces() ?? [])
            AddDefaults(kind);
        if (!Type.IsAbstract && LuaTypes.NameOf(Type) != null)
            AddConstructors();
    }

    /// <summary>
    /// Whether scripts see what this class declares: they know it, or it is a collection of .NET or protobuf. Of any
    /// other class they only see what it inherits from such classes.
    /// </summary>
    public static bool IsOpen(Type level) =>
        LuaTypes.NameOf(level) != null
        || (
            typeof(IEnumerable).IsAssignableFrom(level)
            && level.Namespace is { } space
            && (space.StartsWith("System.Collections") || space == "Google.Protobuf.Collections")
        );

    void AddDeclared(Type level)
    {
        // A member of a derived class hides those of its bases with the same name. But if both are methods, they are
        // overloads.
        var hidden = members!.Keys.Concat(statics!.Keys).ToHashSet();
        var generic = new List<MethodInfo>();
        foreach (
            var info in level.GetMembers(
                BindingFlags.Public | BindingFlags.Instance | BindingFlags.Static | BindingFlags.DeclaredOnly
            )
        )
        {
            if (info.IsDefined(typeof(NotForScriptsAttribute)))
                continue;
            if (info is MethodInfo { IsGenericMethodDefinition: true } method)
                generic.Add(method);
            else
                Add(info, hidden);
        }
        // Scripts cannot pass type arguments. They get a generic method with "object" for these, unless there is
        // another member of that name.
        generic.RemoveAll(method => members.ContainsKey(method.Name) || statics.ContainsKey(method.Name));
        foreach (var method in generic)
            if (ForAnyObject(method) is { } form)
                Add(form, hidden);
    }

    /// <summary>The method with "object" for each type argument; null if one has to be of a certain type.</summary>
    static MethodInfo? ForAnyObject(MethodInfo method)
    {
        var types = method.GetGenericArguments();
        return Array.TrueForAll(types, type => type.GetGenericParameterConstraints().Length == 0)
            ? method.MakeGenericMethod([.. types.Select(_ => typeof(object))])
            : null;
    }

    /// <summary>
    /// Adds the methods that have a body in an interface of the game. .NET does not list them among the methods of a
    /// class that inherits them.
    /// </summary>
    void AddDefaults(Type kind)
    {
        if (kind.Assembly == typeof(object).Assembly || kind.IsDefined(typeof(NotForScriptsAttribute)))
            return;

        foreach (var method in kind.GetMethods())
            if (!method.IsAbstract && !method.IsStatic)
                Add(method, []);
    }

    void Add(MemberInfo info, HashSet<string> hidden)
    {
        switch (info)
        {
            case MethodInfo { IsSpecialName: false } method when MemberBinder.CanPass(method):
                var named = method.IsStatic ? statics! : members!;
                if (!named.TryGetValue(info.Name, out var member))
                    named[info.Name] = new Member($"{Name}.{info.Name}", method);
                else
                    member.AddOverload(method);
                break;
            case FieldInfo field when !hidden.Contains(info.Name) && MemberBinder.CanPass(field.FieldType):
                (field.IsStatic ? statics! : members!)[info.Name] = new Member($"{Name}.{info.Name}", field);
                break;
            case PropertyInfo property
                when !hidden.Contains(info.Name)
                    && property.GetIndexParameters().Length == 0
                    && MemberBinder.CanPass(property.PropertyType)
                    && !MessageMembers.IsField(property):
                bool isStatic = (property.GetMethod ?? property.SetMethod)!.IsStatic;
                (isStatic ? statics! : members!)[info.Name] = new Member($"{Name}.{info.Name}", property);
                break;
        }
    }

    void AddConstructors()
    {
        List<MethodBase> constructors = [.. Type.GetConstructors().Where(MemberBinder.CanPass)];
        bool needsArguments = constructors.TrueForAll(c => c.GetParameters().Any(p => !p.IsOptional));
        if (Type.IsValueType && MemberBinder.CanPass(Type) && needsArguments)
            constructors.Add(typeof(Values).GetMethod(nameof(Values.Zero))!.MakeGenericMethod(Type));

        foreach (var constructor in constructors)
        {
            if (statics!.TryGetValue("new", out var member))
                member.AddOverload(constructor);
            else
                statics["new"] = new Member(Name + ".new", constructor);
        }
    }
}
