using System.Linq.Expressions;
using System.Reflection;
using System.Runtime.InteropServices;

namespace Vorn;

/// <summary>
/// Copies the data of components. Each class gets one compiled copier at first use, since reflection would box every
/// number of every copy. A reference to a node or component that is copied as well leads to its copy. Lists, arrays and
/// curves that are already equal stay, so that renewing an object makes no new ones.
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
            var now = Access(b, m);
            if (m.CanSet)
                lines.Add(Expression.Assign(now, DataTypes.IsPlain(m.Type) ? value : Copied(value, now)));
            else if (m.Type == typeof(Calls))
                lines.Add(Expression.Call(typeof(DataCopy), nameof(FillCalls), null, value, now));
            else
                lines.Add(Expression.Call(typeof(DataCopy), nameof(Fill), [DataTypes.ItemType(m.Type)!], value, now));
        }
        return Expression.Lambda<Action<object, object>>(Expression.Block([a, b], lines), from, to).Compile();
    }

    static MemberExpression Access(Expression owner, DataMember m) => Expression.MakeMemberAccess(owner, m.Info);

    static MethodCallExpression Copied(Expression value, Expression now) =>
        Expression.Call(
            typeof(ValueCopy<>)
                .MakeGenericType(value.Type)
                .GetMethod("Of", BindingFlags.Static | BindingFlags.NonPublic)!,
            value,
            now
        );

    /// <summary>
    /// Copies values of one type. The copier also gets the value that the copy has now, and may keep it if it is equal.
    /// </summary>
    static class ValueCopy<T>
    {
        static Func<T, T?, T>? way;

        internal static T Of(T value, T? now) => value is null ? value : (way ??= Way<T>())(value, now);
    }

    static Func<T, T?, T> Way<T>()
    {
        var type = typeof(T);
        if (DataTypes.IsPlain(type))
            return (v, _) => v;
        if (typeof(EngineObject).IsAssignableFrom(type))
            return (v, _) => (T)(object)TwinOf((EngineObject)(object)v!)!;
        if (type.IsArray)
            return Generic<T>(nameof(CopyArray), type.GetElementType()!);
        if (DataTypes.ItemType(type) is { } item)
            return Generic<T>(nameof(CopyList), item);
        if (type == typeof(Curve))
            return (v, now) => (T)(object)((Curve)(object)v!).Copy((Curve?)(object?)now);
        if (type == typeof(Gradient))
            return (v, now) => (T)(object)((Gradient)(object)v!).Copy((Gradient?)(object?)now);
        if (type == typeof(Calls))
            return (v, _) =>
            {
                var copy = new Calls();
                FillCalls((Calls)(object)v!, copy);
                return (T)(object)copy;
            };
        return type.IsValueType ? CompileStruct<T>() : (v, _) => (T)CopyRecord(v!);
    }

    static Func<T, T?, T> Generic<T>(string method, Type item) =>
        typeof(DataCopy)
            .GetMethod(method, BindingFlags.Static | BindingFlags.NonPublic)!
            .MakeGenericMethod(item)
            .CreateDelegate<Func<T, T?, T>>();

    static EngineObject? TwinOf(EngineObject o) =>
        o switch
        {
            Node n => n.Twin ?? n,
            Component { Twin: null, Node.Twin: not null } => null, // this component was not copied
            Component c => c.Twin ?? c,
            _ => o,
        };

    static T[] CopyArray<T>(T[] from, T[]? now)
    {
        if (now is not null && IsCopy<T>(from, now))
            return now;

        var copy = (T[])from.Clone();
        CopyItems<T>(copy);
        return copy;
    }

    static List<T> CopyList<T>(List<T> from, List<T>? now)
    {
        if (now is not null && IsCopy<T>(CollectionsMarshal.AsSpan(from), CollectionsMarshal.AsSpan(now)))
            return now;

        var copy = new List<T>(from);
        CopyItems(CollectionsMarshal.AsSpan(copy));
        return copy;
    }

    static void CopyItems<T>(Span<T> items)
    {
        if (!DataTypes.IsPlain(typeof(T)))
            foreach (ref var item in items)
                item = ValueCopy<T>.Of(item, default);
    }

    /// <summary>Whether a new copy of <paramref name="from"/> would equal <paramref name="now"/>.</summary>
    static bool IsCopy<T>(ReadOnlySpan<T> from, ReadOnlySpan<T> now)
    {
        if (from.Length != now.Length)
            return false;

        for (int i = 0; i < from.Length; i++)
            if (!EqualityComparer<T>.Default.Equals(ValueCopy<T>.Of(from[i], now[i]), now[i]))
                return false;
        return true;
    }

    static object CopyRecord(object from)
    {
        object copy = Activator.CreateInstance(from.GetType())!;
        Copy(from, copy);
        return copy;
    }

    static Func<T, T?, T> CompileStruct<T>()
    {
        ParameterExpression from = Expression.Parameter(typeof(T));
        ParameterExpression now = Expression.Parameter(typeof(T));
        ParameterExpression copy = Expression.Variable(typeof(T));
        var lines = new List<Expression> { Expression.Assign(copy, from) };
        foreach (var m in DataTypes.Members(typeof(T)))
            if (!DataTypes.IsPlain(m.Type))
                lines.Add(Expression.Assign(Access(copy, m), Copied(Access(from, m), Access(now, m))));
        lines.Add(copy);
        return Expression.Lambda<Func<T, T?, T>>(Expression.Block([copy], lines), from, now).Compile();
    }

    static void FillCalls(Calls from, Calls to) => Fill(from.Authored, to.Authored);

    /// <summary>Fills a list that its owner made and keeps.</summary>
    static void Fill<T>(List<T> from, List<T> to)
    {
        to.Clear();
        to.AddRange(from);
        CopyItems(CollectionsMarshal.AsSpan(to));
    }
}
