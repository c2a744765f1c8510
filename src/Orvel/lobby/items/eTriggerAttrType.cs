namespace Orvel;

/// <summary>Which part of an item's attribute names its trigger.</summary>
public enum eTriggerAttrType
{
    main = 0,
    random = 1,
    suit = 2,
}
