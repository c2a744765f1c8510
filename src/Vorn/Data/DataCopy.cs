using System.Linq.Expressions;
using System.Reflection;

namespace Vorn;

/// <summary>
/// Copies the data of components. Each class gets one compiled copier at first use, since reflection would box every
/// number of every copy. References to nodes and components lead to their twins while <see cref="NodeCopy"/> has set
/// some.
/// </summary>
internal static class DataCopy
{
    static readonly Dictionary<Type, Action<object, object>> copiers = [];

    /// <summary>Whether objects of this class have been copied before.</summary>
    internal static bool Knows(Type type) => copiers.ContainsKey(type);

    /// <summary>Sets the data of one object to copies of the other's; both are of the same class.</summary>
    internal static void Copy(object from, object to)
    {
        var type = from.GetType();
        if (!copiers.TryGetValue(type, out var copier))
        {
            copier = Compile(type);
            copiers[type] = copier;
        }
        copier(from, to);
    }

    static Action<object, object> Compile(Type type)
    {
        ParameterExpression from = Expression.Parameter(typeof(object));
        ParameterExpression to = Expression.Parameter(typeof(object));
        ParameterExpression a = Expression.Variable(type);
        ParameterExpression b = Expression.Variable(type);
        var lines = new List<Expression>
        {
            Expression.Assign(a, Expression.Convert(from, type)),
            Expression.Assign(b, Expression.Convert(to, type)),
        };
        foreach (var m in DataTypes.Members(type))
        {
            var value = Access(a, m);
            if (m.CanSet)
                lines.Add(Expression.Assign(Access(b, m), DataTypes.IsPlain(m.Type) ? value : Copied(value)));
            else
                lines.Add(Expression.Call(typeof(DataCopy), nameof(Fill), [m.Type], value, Access(b, m)));
        }
        return Expression.Lambda<Action<object, object>>(Expression.Block([a, b], lines), from, to).Compile();
    }

    static MemberExpression Access(Expression owner, DataMember m) => Expression.MakeMemberAccess(owner, m.Info);

    static MethodCallExpression Copied(Expression value) =>
        Expression.Call(
            typeof(ValueCopy<>)
                .MakeGenericType(value.Type)
                .GetMethod("Of", BindingFlags.Static | BindingFlags.NonPublic)!,
            value
        );

    /// <summary>How values of one type are copied.</summary>
    static class ValueCopy<T>
    {
        static Func<T, T>? way;

        // Looked up at the first value, not when the class is made: records may hold lists of themselves.
        internal static T Of(T value) => value is null ? value : (way ??= Way<T>())(value);
    }

    static Func<T, T> Way<T>()
    {
        var type = typeof(T);
        if (DataTypes.IsPlain(type))
            return v => v;
        if (typeof(EngineObject).IsAssignableFrom(type))
            return v => (T)(object)TwinOf((EngineObject)(object)v!);
        if (type.IsArray)
            return Generic<T>(nameof(CopyArray), type.GetElementType()!);
        if (DataTypes.ItemType(type) is { } item)
            return Generic<T>(nameof(CopyList), item);
        if (type == typeof(Curve))
            return v => (T)(object)((Curve)(object)v!).Copy();
        if (type == typeof(Gradient))
            return v => (T)(object)((Gradient)(object)v!).Copy();
        if (type == typeof(Calls))
            return v =>
            {
                var copy = new Calls();
                Fill((Calls)(object)v!, copy);
                return (T)(object)copy;
            };
        return type.IsValueType ? CompileStruct<T>() : v => (T)CopyRecord(v!);
    }

    static Func<T, T> Generic<T>(string method, Type item) =>
        typeof(DataCopy)
            .GetMethod(method, BindingFlags.Static | BindingFlags.NonPublic)!
            .MakeGenericMethod(item)
            .CreateDelegate<Func<T, T>>();

    static EngineObject TwinOf(EngineObject o) =>
        o switch
        {
            Node n => n.Twin ?? n,
            Component c => c.Twin ?? c,
            _ => o,
        };

    static T[] CopyArray<T>(T[] from)
    {
        var copy = (T[])from.Clone();
        if (!DataTypes.IsPlain(typeof(T)))
            for (int i = 0; i < copy.Length; i++)
                copy[i] = ValueCopy<T>.Of(copy[i]);
        return copy;
    }

    static List<T> CopyList<T>(List<T> from)
    {
        var copy = new List<T>(from);
        if (!DataTypes.IsPlain(typeof(T)))
            for (int i = 0; i < copy.Count; i++)
                copy[i] = ValueCopy<T>.Of(copy[i]);
        return copy;
    }

    static object CopyRecord(object from)
    {
        var copy = Activator.CreateInstance(from.GetType())!;
        Copy(from, copy);
        return copy;
    }

    static Func<T, T> CompileStruct<T>()
    {
        ParameterExpression from = Expression.Parameter(typeof(T));
        ParameterExpression copy = Expression.Variable(typeof(T));
        var lines = new List<Expression> { Expression.Assign(copy, from) };
        foreach (var m in DataTypes.Members(typeof(T)))
            if (!DataTypes.IsPlain(m.Type))
                lines.Add(Expression.Assign(Access(copy, m), Copied(Access(from, m))));
        lines.Add(copy);
        return Expression.Lambda<Func<T, T>>(Expression.Block([copy], lines), from).Compile();
    }

    /// <summary>For lists that their owner made and keeps.</summary>
    static void Fill<T>(T from, T to)
    {
        if (from is Calls calls)
            Fill(calls.Authored, ((Calls)(object)to!).Authored);
        else if (from is System.Collections.IList list)
        {
            var target = (System.Collections.IList)to!;
            target.Clear();
            foreach (var item in (System.Collections.IList)(object)ValueCopy<T>.Of(from)!)
                target.Add(item);
        }
    }
}
