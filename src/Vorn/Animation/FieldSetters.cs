/*
 * Gives a clip's Field tracks a way to write to components. Pose calls Find while it binds a
 * track, keeps the delegate in the spot, and calls it with each mixed value. On a miss in Known,
 * Make reflects over the member: a float property gets a typed delegate through Caller, and other
 * members get a compiled assignment whose right side comes from Convert.
 */
using System.Linq.Expressions;
using System.Reflection;

namespace Vorn;

/// <summary>
/// Delegates that set public numbers, flags, vectors and colours of components, made once for each member.
/// </summary>
internal static class FieldSetters
{
    /// <summary>
    /// Also keeps null for members that cannot be set, so their reflection is not repeated. Pose
    /// compares setters to let tracks share a spot, so the same key has to give the same delegate.
    /// </summary>
    static readonly Dictionary<(Type, string), Action<Component, Vector4>?> Known = [];

    /// <summary>Null if the class has no public member of that name that a clip can set.</summary>
    internal static Action<Component, Vector4>? Find(Type type, string member)
    {
        if (!Known.TryGetValue((type, member), out var setter))
        {
            setter = Make(type, member);
            Known[(type, member)] = setter;
        }
        return setter;
    }

    static Action<Component, Vector4>? Make(Type type, string name)
    {
        const BindingFlags Public = BindingFlags.Public | BindingFlags.Instance;
        MemberInfo? member = type.GetField(name, Public);
        member ??= type.GetProperty(name, Public);
        // A property without a setter stops here too: its null SetMethod also matches the negated
        // pattern.
        if (member is FieldInfo { IsInitOnly: true } or PropertyInfo { SetMethod: not { IsPublic: true } } or null)
            return null;

        if (member is PropertyInfo { SetMethod: { } number } property && property.PropertyType == typeof(float))
            return Caller(number);

        var component = Expression.Parameter(typeof(Component));
        var value = Expression.Parameter(typeof(Vector4));
        var place = Expression.MakeMemberAccess(Expression.Convert(component, member.DeclaringType!), member);
        var converted = Convert(value, place.Type);
        return converted == null
            ? null
            : Expression
                .Lambda<Action<Component, Vector4>>(Expression.Assign(place, converted), component, value)
                .Compile();
    }

    /// <summary>
    /// A setter for a float property, made from a delegate: compiling an expression would delay its first use.
    /// </summary>
    static Action<Component, Vector4> Caller(MethodInfo setter) =>
        (Action<Component, Vector4>)
            typeof(FieldSetters)
                .GetMethod(nameof(CallerOf), BindingFlags.NonPublic | BindingFlags.Static)!
                .MakeGenericMethod(setter.DeclaringType!)
                .Invoke(null, [setter])!;

    static Action<Component, Vector4> CallerOf<T>(MethodInfo setter)
        where T : Component
    {
        // The setter is bound without an instance, so the component becomes the first argument.
        // This needs T to be the class that declares the property.
        var set = setter.CreateDelegate<Action<T, float>>();
        return (component, value) => set((T)component, value.X);
    }

    static Expression? Convert(Expression v, Type to)
    {
        Expression Channel(string name) => Expression.Field(v, name);
        Expression Made(params string[] channels) =>
            Expression.New(to.GetConstructor([.. channels.Select(_ => typeof(float))])!, channels.Select(Channel));

        if (to == typeof(float))
            return Channel("X");
        // Mixing gives fractions: on at weight 0.3 and off at 0.7 makes 0.3, which is false.
        if (to == typeof(bool))
            return Expression.GreaterThanOrEqual(Channel("X"), Expression.Constant(0.5f));
        if (to == typeof(int))
            return Expression.Call(typeof(Num), nameof(Num.Round), null, Channel("X"));
        if (to == typeof(Vector2))
            return Made("X", "Y");
        if (to == typeof(Vector3))
            return Made("X", "Y", "Z");
        if (to == typeof(Color))
            return Made("X", "Y", "Z", "W");
        // For other types null goes back through Make and Find, and Pose reports the track and
        // skips it.
        return to == typeof(Vector4) ? v : null;
    }
}
