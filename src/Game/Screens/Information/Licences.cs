/*
 * Holds the list of third-party works with their holders and licences, and turns it into the
 * marked-up text of the licences topic. Text writes one line for each work in the order of the
 * array and puts the wording of the licences after them. ShowTopicPanel sets a translated
 * introduction before it.
 */
namespace Lockwork.Game.Screens;

/// <summary>Whose work ships with the game, and on what terms. Such texts aren't translated.</summary>
public static class Licences
{
    // Box2D, Bullet, XenoCollide and the predicates live on in Jitter2.
    private static readonly (string Name, string Holder, string Terms)[] works =
    [
        (".NET", "© .NET Foundation and Contributors", "MIT"),
        ("Box2D", "© 2022 Erin Catto", "MIT"),
        ("Bullet", "© 2003-2006 Erwin Coumans", "zlib"),
        ("Droid Sans Fallback", "© 2006-2010 Google Corp.", "Apache License 2.0"),
        ("Inter", "© 2020 The Inter Project Authors", "SIL Open Font License 1.1"),
        ("Jitter2", "© Thorben Linneweber and contributors", "MIT"),
        ("Microsoft.Data.Sqlite", "© Microsoft Corporation", "MIT"),
        ("NVorbis", "© 2021 Andrew Ward", "MIT"),
        ("Robust predicates", "Jonathan Richard Shewchuk", "public domain"),
        ("SDL", "© Sam Lantinga", "zlib"),
        ("SDL3-CS", "© 2024 ppy Pty Ltd", "MIT"),
        ("SharpGLTF", "© Vicente Penades", "MIT"),
        ("SharpZipLib", "© 2000-2022 SharpZipLib Contributors", "MIT"),
        ("Silk.NET", "© .NET Foundation and Contributors", "MIT"),
        ("Skia", "© 2011 Google Inc.", "BSD"),
        ("SkiaSharp", "© Microsoft Corporation", "MIT"),
        ("SQLite", "", "public domain"),
        ("SQLitePCLRaw", "© 2014-2024 SourceGear, LLC", "Apache License 2.0"),
        ("XenoCollide", "© 2007-2014 Gary Snethen", "zlib"),
    ];

    /// <summary>
    /// The bold headings repeat the licence names used in the list above, so that a reader can find
    /// the terms of a work; a new licence there needs a paragraph here. Line ends are cut out when
    /// Text is built, so only the br tags break lines: without one, the last word of a line would
    /// run into the first of the next.
    /// </summary>
    private const string Terms =
        """
        <bold>MIT</bold><br>Permission is hereby granted, free of charge, to any person obtaining a copy of this software and associated documentation files (the "Software"), to deal in the Software without restriction, including without limitation the rights to use, copy, modify, merge, publish, distribute, sublicense, and/or sell copies of the Software, and to permit persons to whom the Software is furnished to do so, subject to the following conditions: The above copyright notice and this permission notice shall be included in all copies or substantial portions of the Software.<br><br>
        <bold>zlib</bold><br>Permission is granted to anyone to use this software for any purpose, including commercial applications, and to alter it and redistribute it freely, subject to the following restrictions: The origin of this software must not be misrepresented; you must not claim that you wrote the original software. Altered source versions must be plainly marked as such. This notice may not be removed or altered from any source distribution.<br><br>
        <bold>BSD</bold><br>Redistribution and use in source and binary forms, with or without modification, are permitted provided that the following conditions are met: Redistributions of source code must retain the above copyright notice, this list of conditions and the following disclaimer. Redistributions in binary form must reproduce them in the documentation and/or other materials provided with the distribution. Neither the name of the copyright holder nor the names of its contributors may be used to endorse or promote products derived from this software without specific prior written permission.<br><br>
        <bold>SIL Open Font License 1.1</bold><br>openfontlicense.org<br><br>
        <bold>Apache License 2.0</bold><br>www.apache.org/licenses/LICENSE-2.0<br><br>
        THE SOFTWARE IS PROVIDED "AS IS", WITHOUT WARRANTY OF ANY KIND, EXPRESS OR IMPLIED, INCLUDING BUT NOT LIMITED TO THE WARRANTIES OF MERCHANTABILITY, FITNESS FOR A PARTICULAR PURPOSE AND NONINFRINGEMENT. IN NO EVENT SHALL THE AUTHORS OR COPYRIGHT HOLDERS BE LIABLE FOR ANY CLAIM, DAMAGES OR OTHER LIABILITY, WHETHER IN AN ACTION OF CONTRACT, TORT OR OTHERWISE, ARISING FROM, OUT OF OR IN CONNECTION WITH THE SOFTWARE OR THE USE OR OTHER DEALINGS IN THE SOFTWARE.
        """;

    /// <summary>Without it, a marked-up text gets a blank behind the full stops in names.</summary>
    private const string NoBlank = ".\u200B";

    /// <summary>
    /// Gives the names as they stand in the list, without the invisible characters that Text puts
    /// in, so they can be compared with plain names. The query runs anew each time it is
    /// enumerated.
    /// </summary>
    internal static IEnumerable<string> Names => works.Select(work => work.Name);

    /// <summary>
    /// Put together afresh on each read. In names, each full stop gets the zero-width space after
    /// it, as in Silk.NET; in holders only one before a capital N does, so ".NET Foundation" is
    /// covered while "Corp." stays as it is. An empty holder also drops the comma: SQLite is
    /// followed directly by its terms.
    /// </summary>
    public static string Text =>
        string.Concat(works.Select(work => $"<bold>{work.Name.Replace(".", NoBlank)}</bold>  {work.Holder.Replace(".N", NoBlank + "N")}{(work.Holder.Length > 0 ? ", " : "")}{work.Terms}<br>")) + "<br>" + Terms.ReplaceLineEndings("");
}
