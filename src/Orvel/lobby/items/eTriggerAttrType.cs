namespace Orvel;

/// <summary>Where an item's attribute names the trigger that it lends.</summary>
public enum eTriggerAttrType
{
    main = 0,
    random = 1,
    suit = 2,
}
