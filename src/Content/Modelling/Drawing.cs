namespace Lockwork.Content.Modelling;

/// <summary>A finish that takes the place of another one inside a body.</summary>
public readonly record struct Drawing(Solid Where, Finish Over, Finish Finish);
