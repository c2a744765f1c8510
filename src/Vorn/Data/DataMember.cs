using System.Reflection;

namespace Vorn;

/// <summary>A field or property that object trees may set and copies carry over.</summary>
internal sealed class DataMember
{
    internal DataMember(FieldInfo field)
    {
        Info = field;
        Type = field.FieldType;
        CanSet = true;
    }

    internal DataMember(PropertyInfo property)
    {
        Info = property;
        Type = property.PropertyType;
        CanSet = property.SetMethod is { IsPublic: true };
    }

    internal MemberInfo Info { get; }
    internal Type Type { get; }
    internal string Name => Info.Name;

    /// <summary>False for lists and <see cref="Calls"/> that their owner made: they are filled, not replaced.</summary>
    internal bool CanSet { get; }

    /// <summary>
    /// Whether null is one of its values, by its declaration. Slow, so ask only when there is a null.
    /// </summary>
    internal bool MayBeNull => IsNullable(Declaration());

    /// <summary>
    /// Whether null may be among the items of this list or array, by its declaration. Slow like
    /// <see cref="MayBeNull"/>.
    /// </summary>
    internal bool MayHoldNull
    {
        get
        {
            var info = Declaration();
            return (info.ElementType ?? info.GenericTypeArguments.FirstOrDefault()) is { } item && IsNullable(item);
        }
    }

    NullabilityInfo Declaration()
    {
        var context = new NullabilityInfoContext();
        return Info is FieldInfo f ? context.Create(f) : context.Create((PropertyInfo)Info);
    }

    static bool IsNullable(NullabilityInfo info) => info.WriteState == NullabilityState.Nullable;

    internal object? Get(object owner) =>
        Info is FieldInfo f ? f.GetValue(owner) : ((PropertyInfo)Info).GetValue(owner);

    internal void Set(object owner, object? value)
    {
        if (Info is FieldInfo f)
            f.SetValue(owner, value);
        else
            ((PropertyInfo)Info).SetValue(owner, value, BindingFlags.DoNotWrapExceptions, null, null, null);
    }
}
