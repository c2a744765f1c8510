namespace Orvel;

/// <summary>A label whose text may be translated.</summary>
public class UITextLocalize : Label;
