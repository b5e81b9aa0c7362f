using System.Numerics;

namespace Quillmarsh.Engine.Tests;

public sealed class TemplateTests : EngineTest
{
    [Fact]
    public void Fields_references_and_places_come_from_the_text()
    {
        var node = Parse("""
            {
              "name": "panel", "box": { "size": [200, 100] },
              "Holder": {
                "_items": ["#coin", "#coin/shine"],
                "_rows": [{ "Title": "one", "Mark": "#coin" }],
                "_kind": "down",
                "_tint": "#FF0000",
                "_speed": 2.5,
                "_path": [[1, 2, 3]]
              },
              "children": [{ "id": "coin", "at": [10, 20, 30, 40], "children": [{ "name": "shine" }] }],
            }
            """).Spawn();
        var holder = node.Get<Holder>()!;

        Assert.Empty(Assets.Errors);
        Assert.Equal(["coin", "shine"], holder._items.Select(item => item.Name));
        Assert.Same(holder._items[0], holder._rows[0].Mark);
        Assert.Same(node, holder._items[0].Parent);
        Assert.Equal((FillDirection.Down, new Color(1, 0, 0), 2.5), (holder._kind, holder._tint, holder._speed));
        Assert.Equal(new Vector3(1, 2, 3), holder._path[0]);
        // The middle of 30 x 40, 10 from the left and 20 from the top of a box of 200 x 100 around 0, 0.
        Assert.Equal(new Vector3(-75, 10, 0), node.Find("coin")!.Position);
    }

    [Fact]
    public void Copies_own_their_records_and_point_into_themselves()
    {
        var template = Parse("""
            {
              "Holder": { "_items": ["#coin"], "_rows": [{ "Title": "one", "Mark": "#coin" }] },
              "children": [{ "id": "coin" }]
            }
            """);
        var first = template.Spawn().Get<Holder>()!;
        var second = template.Spawn().Get<Holder>()!;
        first._rows[0].Title = "changed";
        var third = first.Clone();

        Assert.Equal("one", second._rows[0].Title);
        Assert.Equal("changed", third._rows[0].Title);
        Assert.Same(third.Node, third._rows[0].Mark!.Parent);
        Assert.NotSame(first._items[0], third._items[0]);
    }

    [Fact]
    public void Copies_also_own_a_record_that_the_text_only_changes()
    {
        var template = Parse("""{ "Particles": { "Look": { "Rate": 30 } } }""");
        template.Spawn().Get<Particles>()!.Look.Rate = 1;

        Assert.Equal(30, template.Spawn().Get<Particles>()!.Look.Rate);
    }

    [Fact]
    public void A_nested_template_keeps_its_own_ids_and_takes_changes_from_outside()
    {
        Assets.Add("button", Template.Parse("button", """
            {
              "name": "button",
              "Recorder": { "Tag": "plain", "Other": "#label" },
              "children": [{ "id": "label", "Recorder": { "Tag": "text" } }]
            }
            """)!);
        var node = Parse("""
            {
              "Holder": { "_items": ["#buy/label", "#sell/label"] },
              "children": [
                {
                  "id": "buy",
                  "template": "button",
                  "Recorder": { "Tag": "buy" },
                  "with": { "#label": { "Recorder": { "Tag": "BUY" } } }
                },
                { "id": "sell", "template": "button", "name": "other" }
              ]
            }
            """).Spawn();

        Assert.Empty(Assets.Errors);
        var buy = node.Child(0).Get<Recorder>()!;
        Assert.Equal(("buy", "BUY"), (buy.Tag, buy.Other!.Tag));
        Assert.Equal(["BUY", "text"], node.Get<Holder>()!._items.Select(item => item.Get<Recorder>()!.Tag));
        Assert.Equal("text", node.Child(1).Get<Recorder>()!.Other!.Tag);
    }

    [Fact]
    public void Events_call_bindable_operations()
    {
        var node = Parse("""
            {
              "Toggle": { "Changed": "#ear.Hear" },
              "Holder": { "Rang": ["#ear.Hear(bell)", "#ear.Hear(again)"] },
              "children": [{ "id": "ear", "Recorder": {} }]
            }
            """).Spawn();
        Recorder.Take();
        node.Get<Holder>()!.Ring();
        Assert.Equal("heard bell, heard again", Recorder.Take());
    }

    [Theory]
    [InlineData("""{ "Nonsense": {} }""", "test: test: no component is called \"Nonsense\"")]
    [InlineData("""{ "Holder": { "_spede": 1 } }""", "test:1: test.Holder._spede")]
    [InlineData("""{ "children": [{ "name": "a", "Holder": { "_items": ["#b"] } }] }""", "test:1: test/a.Holder._items")]
    [InlineData("""{ "Picture": { "Sprite": "none/such" } }""", "none/such")]
    [InlineData("""{ "Holder": { "Rang": "#.Explode" } }""", "Explode")]
    [InlineData("""{ "sice": 3 }""", "test.sice")]
    [InlineData("""{ "Holder": { "_side": "up" } }""", "test:1: test.Holder._side: \"up\" is none of left, right")]
    public void Mistakes_are_named_with_their_place(string json, string expected)
    {
        Parse(json).Spawn();
        Assert.Contains(Assets.Errors, error => error.Contains(expected));
    }

    [Fact]
    public void A_mistake_names_the_file_and_line_that_hold_it_even_from_inside_another_template()
    {
        Assets.Add("row", Template.Parse("row", """
            {
              "Holder": {
                "_speed": 1,
                "_spede": 2
              },
              "children": [{ "id": "mark" }]
            }
            """, "parts/row.json")!);
        Parse("""
            {
              "children": [
                { "template": "row", "Holder": { "_speed": 3 },
                  "with": { "#mark": { "Holder": { "_kind": "sideways" } } } }
              ]
            }
            """).Spawn();
        Template.Parse("broken", "{\n  \"name\": \"a\",\n  \"id\" \"b\"\n}", "parts/broken.json");

        Assert.Equal(["parts/row.json:4", "test:4", "parts/broken.json:3"],
            Assets.Errors.Select(error => error[..error.IndexOf(": ")]));
    }
}

public sealed class Holder : Component
{
    public List<Node> _items = [];
    public Row[] _rows = [];
    public FillDirection _kind;
    public Color _tint;
    public double _speed;
    public Vector3[] _path = [];

    [OneOf("left", "right")]
    public string _side = "left";

    public event Action? Rang;

    public void Ring() => Rang.Raise();

    public sealed class Row
    {
        public string Title = "";
        public Node? Mark;
    }
}
