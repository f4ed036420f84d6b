namespace Lockwork.Game.Catalogue;

/// <summary>What an item's card consists of, from the bottom up. Each kind lies on a page of its own.</summary>
[Flags]
public enum CardParts
{
    Ground = 1,
    Picture = 2,
    Caption = 4,
    Progress = 8,
    Signs = 16,
    All = 31,
}
